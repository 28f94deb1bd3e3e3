import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import type { UserFlags } from '@/store/user/userFlags';

/** The entries of a bottom bar that the user may use, in their order. */
export function getFilteredMenuConfig(
  config: readonly MenuConfigItem[],
  flags: UserFlags,
  hasWorkspace: boolean,
): MenuConfigItem[] {
  const access: Partial<Record<MenuConfigItem['name'], boolean>> = {
    [DASHBOARD_TABS.News]: flags.hasNews,
    [MAIN_ROUTES.Reports]: flags.hasReports,
    [MAIN_ROUTES.AdvancedCharting]: flags.hasAdvancedCharting,
    [MAIN_ROUTES.Workspace]: hasWorkspace,
    [DASHBOARD_TABS.Watchlist]: flags.hasWatchListAccess,
    [MAIN_ROUTES.Alerts]: flags.hasAlertsAccess,
    [DASHBOARD_TABS.AlertFeed]: !flags.isVeskUser,
  };
  return config.filter(({ name }) => access[name] ?? true);
}
