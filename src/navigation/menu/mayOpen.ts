import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import type { UserFlags } from '@/store/user/userFlags';
import { getOwn } from '@/utils/getOwn';

/**
 * Whether the user has the right to open a screen. The menu, the bottom bar and links all use this.
 */
export function mayOpen(name: string, flags: UserFlags): boolean {
  const access: Partial<Record<string, boolean>> = {
    [DASHBOARD_TABS.News]: flags.hasNews,
    [DASHBOARD_TABS.Watchlist]: flags.hasWatchListAccess,
    [DASHBOARD_TABS.AlertFeed]: !flags.isVeskUser,
    [MAIN_ROUTES.Alerts]: flags.hasAlertsAccess,
    [MAIN_ROUTES.Reports]: flags.hasReports,
    [MENU_ROUTES.ReportPage]: flags.hasReports,
    [MENU_ROUTES.AnalyticsResearch]: flags.hasReports,
    [MENU_ROUTES.Calculations]: !flags.isVeskUser,
    [MAIN_ROUTES.MOC]: flags.hasMOC,
    [MAIN_ROUTES.Heards]: flags.hasHeards,
    [MAIN_ROUTES.AdvancedCharting]: flags.hasAdvancedCharting,
    [MAIN_ROUTES.ForwardCurvesCharting]: flags.hasForwardCurvesCharting,
    [MAIN_ROUTES.Maps]: flags.hasGeoMapsAccess,
    [MAIN_ROUTES.UpstreamData]: flags.hasUpstreamAccess,
  };
  return getOwn(access, name) ?? true;
}
