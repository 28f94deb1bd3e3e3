import { AppConstants } from '@/constants/appConstants';
import { PageContentType } from '@/constants/contentEnums';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { getOwn } from '@/utils/getOwn';

import type { UserFlags } from '../user/userFlags';
import { UserPages } from '../user/userPages';

/**
 * Whether the user has the right to open a screen. The menu, the bottom bar, links and saved items
 * all use this. Some screens show several pages, which their params tell apart.
 */
export function mayOpen(
  name: string,
  flags: UserFlags,
  { from, contentType, dataType }: Record<string, unknown> = {},
): boolean {
  const { reports, analyticsReport, profiles, topic } = UserPages;
  const hasAnyReports = [reports, analyticsReport, profiles].some(flags.hasAccess);
  const isProfiles = String(dataType).endsWith(AppConstants.PROFILES);
  const access: Partial<Record<string, boolean>> = {
    [DASHBOARD_TABS.News]: flags.hasNews,
    [DASHBOARD_TABS.Watchlist]: flags.hasWatchListAccess,
    [DASHBOARD_TABS.Search]: flags.hasSearch,
    [DASHBOARD_TABS.AlertFeed]: !flags.isVeskUser,
    [MAIN_ROUTES.Alerts]: flags.hasAlertsAccess,
    [MAIN_ROUTES.Reports]: flags.hasReports,
    [MAIN_ROUTES.TemplateReports]: flags.hasReports,
    [MAIN_ROUTES.AnalyticsReports]: isProfiles ? flags.hasAccess(profiles) : hasAnyReports,
    [MAIN_ROUTES.ReportArchives]: hasAnyReports,
    [MENU_ROUTES.ReportPage]: flags.hasReports,
    [MENU_ROUTES.AnalyticsResearch]: flags.hasReports,
    [MENU_ROUTES.AnalyticsTemplate]: flags.hasAnalyticsDatasetAccess,
    [MENU_ROUTES.Calculations]: !flags.isVeskUser,
    [MENU_ROUTES.ClientEvents]: flags.hasClientEvents,
    [MENU_ROUTES.Spotlights]:
      from === MENU_ROUTES.Briefings ? flags.hasRecurringAnalysisAccess : flags.hasNews,
    [MAIN_ROUTES.TopicPage]: flags.hasAccess(topic),
    [MAIN_ROUTES.SearchTemplatePage]: contentType !== PageContentType.Heards || flags.hasHeards,
    [MAIN_ROUTES.MOC]: flags.hasMOC,
    [MAIN_ROUTES.Heards]: flags.hasHeards,
    [MAIN_ROUTES.AdvancedCharting]: flags.hasAdvancedCharting,
    [MAIN_ROUTES.ForwardCurvesCharting]: flags.hasForwardCurvesCharting,
    [MAIN_ROUTES.Maps]: flags.hasGeoMapsAccess,
    [MAIN_ROUTES.UpstreamData]: flags.hasUpstreamAccess,
  };
  return getOwn(access, name) ?? true;
}
