import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { useSelector } from 'react-redux';

import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { BOOKMARKS_TABS, DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { hasWorkspaceMenuAccess } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { useBarItems } from '../menu/useBarItems';
import { MenuStackNavigator } from '../menuStack/MenuStackNavigator';
import type { MountedScreen } from '../mountedScreens';
import { type InitialParams, type MountedRoute, mountOwn } from '../mountOwn';
import { mountScreen, whileInFront } from '../mountScreen';
import { useScreenHeaders } from '../useScreenHeaders';

type TabOptions = BottomTabNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;

export type DashboardRoute = MountedRoute & {
  options?: TabOptions;
};

const withoutHeader: BottomTabNavigationOptions = { headerShown: false };

/** The tabs that the user's rights and choice of the bottom bar allow. */
export function useDashboardRoutes(): DashboardRoute[] {
  const { isTablet } = useTabletContext();
  const [isScreenReaderEnabled] = useAccessibility();
  const flags = useSelector(getUserFlags);
  const barNames = useBarItems().map(({ name }) => name);
  const hasWorkspace = useSelector(hasWorkspaceMenuAccess(isTablet));
  const headerOf = useScreenHeaders({ isTab: true });

  const newsHeader: BottomTabNavigationOptions = isScreenReaderEnabled
    ? { title: t('news.title') }
    : { header: () => <ScreenHeader headerTitle={t('news.title')} /> };

  const tab = <Name extends MountedScreen>(
    name: Name,
    options: TabOptions = headerOf(name),
    initialParams?: InitialParams<Name>,
  ): DashboardRoute => ({ ...mountScreen(name, initialParams), options });

  const lazy = (route: DashboardRoute) => ({ ...route, ...whileInFront(route) });

  const routes: [isOffered: boolean, route: DashboardRoute][] = [
    [flags.hasNews, tab(DASHBOARD_TABS.News, newsHeader)],
    [flags.hasWatchListAccess, tab(DASHBOARD_TABS.Watchlist, withoutHeader)],
    [flags.hasSearch, tab(DASHBOARD_TABS.Search, withoutHeader)],
    // Whoever has none of the tabs above starts here.
    [true, { ...mountOwn(DASHBOARD_TABS.Menu, () => MenuStackNavigator), options: withoutHeader }],
    [!flags.isVeskUser, tab(DASHBOARD_TABS.AlertFeed, withoutHeader)],
    [
      barNames.includes(MAIN_ROUTES.AdvancedCharting),
      tab(MAIN_ROUTES.AdvancedCharting, undefined, { customMargin: true }),
    ],
    // Without the right to them they open above the menu: a tab would go with the last alert.
    [!flags.isVeskUser, tab(MAIN_ROUTES.Alerts)],
    [
      barNames.includes(MAIN_ROUTES.Bookmarks),
      tab(MAIN_ROUTES.Bookmarks, undefined, { initialRoute: BOOKMARKS_TABS.ARTICLES }),
    ],
    [true, tab(MAIN_ROUTES.Reports, undefined, { fromScreen: MAIN_ROUTES.Dashboard })],
    [
      hasWorkspace,
      lazy(tab(MENU_ROUTES.Workspace, withoutHeader, { title: t('mainMenu.workspace') })),
    ],
    [true, tab(MAIN_ROUTES.UpstreamDocument, undefined, { fromScreen: MAIN_ROUTES.Dashboard })],
  ];
  return routes.filter(([isOffered]) => isOffered).map(([, route]) => route);
}
