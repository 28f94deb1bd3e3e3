import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenNavigation } from '@/hub/routes';
import { isUnsaved } from '@/hub/unsavedScreens';
import type { MenuConfigItem } from '@/store/menu/menuConfig';

import { openOverDashboard, stateIn } from '../links/overDashboard';
import { getPreviousRoute } from '../previousRoute';

export type TabNavigation = Pick<ScreenNavigation, 'navigate'>;

/**
 * Whether the menu, behind another tab, holds work that only a press on its entry leads back to. The
 * state that the bar is drawn with lacks the screens that are deep inside the tabs.
 */
function isMenuAwaited() {
  const tabs = stateIn(NavigationService.getState(), MAIN_ROUTES.Dashboard);
  const isAwaited = tabs?.routes.some(
    (route, place) =>
      route.name === DASHBOARD_TABS.Menu && place !== tabs.index && isUnsaved(route),
  );
  return isAwaited ?? false;
}

/** Returns the press handler for the entries of the bottom bar. */
export const createTabPressHandler =
  (navigation: TabNavigation, openWorkspace: () => void) => (name: MenuConfigItem['name']) => {
    switch (name) {
      case DASHBOARD_TABS.Menu:
        // Closes what is open above the menu, and asks first if that holds unsaved work.
        if (isMenuAwaited()) navigation.navigate(DASHBOARD_TABS.Menu);
        else openOverDashboard(MENU_ROUTES.Main);
        break;
      case MAIN_ROUTES.Alerts:
        // Coming back from another screen, the user finds the tab that was open.
        navigation.navigate(MAIN_ROUTES.Alerts, { initialRoute: getPreviousRoute() });
        break;
      case MAIN_ROUTES.Workspace:
        openWorkspace();
        break;
      case MAIN_ROUTES.Reports:
        navigation.navigate(MENU_ROUTES.ReportPage);
        break;
      default:
        navigation.navigate(name);
    }
  };
