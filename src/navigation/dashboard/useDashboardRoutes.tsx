import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { useSelector } from 'react-redux';

import { LazyScreen } from '@/components/screen/LazyScreen';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { BOOKMARKS_TABS, DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getSelectedMenuItems, hasWorkspaceMenuAccess } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getLazyScreen, getScreen, type ScreenComponent } from '../getScreen';
import { MenuStackNavigator } from '../menuStack/MenuStackNavigator';
import type { MountedScreen } from '../mountedScreens';
import { useScreenHeaders } from '../useScreenHeaders';

type TabOptions = BottomTabNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;

export type DashboardRoute = {
  name: string;
  getComponent: () => ScreenComponent;
  initialParams?: object;
  options?: TabOptions;
};

const withoutHeader: BottomTabNavigationOptions = { headerShown: false };

/** The tabs that the user's rights and choice of the bottom bar allow. */
export function useDashboardRoutes(): DashboardRoute[] {
  const { isTablet } = useTabletContext();
  const [isScreenReaderEnabled] = useAccessibility();
  const flags = useSelector(getUserFlags);
  const selectedNames = useSelector(getSelectedMenuItems).map(({ name }) => name);
  const hasWorkspace = useSelector(hasWorkspaceMenuAccess(isTablet));
  const headerOf = useScreenHeaders({ isTab: true });

  const newsHeader: BottomTabNavigationOptions = isScreenReaderEnabled
    ? { title: t('news.title') }
    : { header: () => <ScreenHeader headerTitle={t('news.title')} /> };

  const tab = (
    name: MountedScreen,
    options: TabOptions = headerOf(name),
    initialParams?: object,
  ): DashboardRoute => ({ name, getComponent: getScreen(name), options, initialParams });

  const lazyTab = (name: MountedScreen, options?: TabOptions, params?: object): DashboardRoute => ({
    ...tab(name, options, { ...params, ScreenComponent: getLazyScreen(name) }),
    getComponent: () => LazyScreen,
  });

  const routes: [isOffered: boolean, route: DashboardRoute][] = [
    [flags.hasNews, tab(DASHBOARD_TABS.News, newsHeader)],
    [flags.hasWatchListAccess, tab(DASHBOARD_TABS.Watchlist, withoutHeader)],
    [true, tab(DASHBOARD_TABS.Search, withoutHeader)],
    [!flags.isVeskUser, tab(DASHBOARD_TABS.AlertFeed, withoutHeader)],
    [
      true,
      {
        name: DASHBOARD_TABS.Menu,
        getComponent: () => MenuStackNavigator,
        options: withoutHeader,
      },
    ],
    [
      selectedNames.includes(MAIN_ROUTES.AdvancedCharting),
      tab(MAIN_ROUTES.AdvancedCharting, undefined, { customMargin: true }),
    ],
    [flags.hasAlertsAccess, lazyTab(MAIN_ROUTES.Alerts)],
    [
      selectedNames.includes(MAIN_ROUTES.Bookmarks),
      tab(MAIN_ROUTES.Bookmarks, undefined, { initialRoute: BOOKMARKS_TABS.ARTICLES }),
    ],
    [true, tab(MAIN_ROUTES.Reports, undefined, { fromScreen: MAIN_ROUTES.Dashboard })],
    [
      hasWorkspace,
      lazyTab(MENU_ROUTES.Workspace, withoutHeader, { title: t('mainMenu.workspace') }),
    ],
    [true, tab(MAIN_ROUTES.UpstreamDocument, undefined, { fromScreen: MAIN_ROUTES.Dashboard })],
  ];
  return routes.filter(([isOffered]) => isOffered).map(([, route]) => route);
}
