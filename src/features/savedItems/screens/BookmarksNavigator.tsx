import { dequal } from 'dequal';
import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useSelfRetry } from '@/components/feedback/selfRetry';
import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { fetchBookmarks, setActiveBookmarkActiveRouteTab } from '@/features/bookmarks/slice';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { BOOKMARKS_TABS, type BookmarksTabName, type MAIN_ROUTES } from '@/hub/names';
import type { InnerScreen, ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';
import { hasWorkspaceMenuAccess } from '@/store/menu/selectors';
import { getUserFlags, isFullAccessUser } from '@/store/user/selectors';

import { Bookmarks } from './Bookmarks';
import { BookmarkSectionPages } from './BookmarkSectionPages';
import { BookmarkCharts } from './kinds/BookmarkCharts';
import { BookmarkDashboards } from './kinds/BookmarkDashboards';
import { BookmarkGeoMaps } from './kinds/BookmarkGeoMaps';
import { BookmarkReports } from './kinds/BookmarkReports';
import { BookmarkSearches } from './kinds/BookmarkSearches';
import { BookmarkUpstreamDocuments } from './kinds/BookmarkUpstreamDocuments';
import { BookmarkWorkspaces } from './kinds/BookmarkWorkspaces';
import { getFailedTabs, getFilledTabs, kindTabNames, kindTabs } from './kinds/kindTabs';

const Tab = createTopTabNavigator();

type BookmarksTab = {
  name: BookmarksTabName;
  component: ComponentType;
  /** Whether the user may open what can be saved in it. */
  isOffered: boolean;
};

/** The tabs that are there for everybody, also while they are empty. */
const constantTabs: readonly BookmarksTabName[] = [
  BOOKMARKS_TABS.PAGES,
  BOOKMARKS_TABS.SEARCHES,
  BOOKMARKS_TABS.UPSTREAM_DOCUMENTS,
];

/** The tabs in which something was saved when this was opened, or has been since. */
function useFilledTabs() {
  const filled = useSelector(getFilledTabs, dequal);
  const [tabs, setTabs] = useState(filled);
  const added = filled.filter((tab) => !tabs.includes(tab));
  if (added.length > 0) setTabs([...tabs, ...added]);
  return tabs;
}

/** The kinds of saved items that the user may open, in the order of their tabs. */
function useTabs() {
  const { hasNews, hasReports, hasGeoMapsAccess, hasUpstreamDocumentsAccess } =
    useSelector(getUserFlags);
  const hasWorkspace = useSelector(hasWorkspaceMenuAccess(useTabletContext().isTablet));
  const hasFullAccess = useSelector(isFullAccessUser);
  const filled = useFilledTabs();

  const tabs: BookmarksTab[] = [
    { name: BOOKMARKS_TABS.ARTICLES, component: Bookmarks, isOffered: hasNews },
    { name: BOOKMARKS_TABS.PAGES, component: BookmarkSectionPages, isOffered: true },
    { name: BOOKMARKS_TABS.REPORTS, component: BookmarkReports, isOffered: hasReports },
    { name: BOOKMARKS_TABS.SEARCHES, component: BookmarkSearches, isOffered: true },
    { name: BOOKMARKS_TABS.WORKSPACE, component: BookmarkWorkspaces, isOffered: hasWorkspace },
    { name: BOOKMARKS_TABS.MAPVIEW, component: BookmarkGeoMaps, isOffered: hasGeoMapsAccess },
    { name: BOOKMARKS_TABS.CHARTS, component: BookmarkCharts, isOffered: true },
    { name: BOOKMARKS_TABS.DASHBOARDS, component: BookmarkDashboards, isOffered: true },
    {
      name: BOOKMARKS_TABS.UPSTREAM_DOCUMENTS,
      component: BookmarkUpstreamDocuments,
      isOffered: hasUpstreamDocumentsAccess,
    },
  ];
  // Most of those with access to upstream documents see little else of the app.
  const isReader = hasFullAccess || !hasUpstreamDocumentsAccess;
  const standing = isReader ? tabs.map(({ name }) => name) : constantTabs;
  const offered = tabs.filter(({ isOffered }) => isOffered);
  const isShown = ({ name }: BookmarksTab) => [...standing, ...filled].includes(name);
  return {
    tabs: offered.filter(isShown),
    hidden: offered.filter((tab) => !isShown(tab)).map(({ name }) => name),
  };
}

/** Each tab reads its own items. One that is not there comes once it is known to have any. */
function useReads(hidden: readonly BookmarksTabName[]) {
  const dispatch = useDispatch();
  const failed = useSelector(getFailedTabs, dequal).filter((tab) => hidden.includes(tab));

  const read = (tabs: readonly BookmarksTabName[]) => {
    for (const tab of kindTabNames) if (tabs.includes(tab)) dispatch(kindTabs[tab].fetch(true));
  };
  const readArticles = useEffectEvent(() => dispatch(fetchBookmarks({ silent: false })));
  useEffect(() => void readArticles(), []);
  const asked = useRef(new Set<BookmarksTabName>());
  const readNew = useEffectEvent(() => {
    read(hidden.filter((tab) => !asked.current.has(tab)));
    for (const tab of hidden) asked.current.add(tab);
  });
  // The menu may tell late that the user may open what is saved in a tab.
  const names = hidden.join();
  useEffect(() => readNew(), [names]);
  useSelfRetry(failed.length > 0, () => {
    if (failed.includes(BOOKMARKS_TABS.ARTICLES)) dispatch(fetchBookmarks({ silent: true }));
    read(failed);
  });
}

type BookmarksRoute = typeof MAIN_ROUTES.Bookmarks;
type BookmarksParams = InnerScreen<BookmarksTabName> & { initialRoute?: BookmarksTabName };

declare module '@/hub/routes' {
  interface RouteParams extends Record<BookmarksTabName, undefined> {
    [MAIN_ROUTES.Bookmarks]: BookmarksParams | undefined;
  }
}

/** All saved items of the user. */
export function BookmarksNavigator({ route }: ScreenProps<BookmarksRoute>) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { resetAnimatedValues } = useHeaderAnimation();
  const { tabs, hidden } = useTabs();
  useReads(hidden);
  const isShown = (tab: BookmarksTabName) => tabs.some(({ name }) => name === tab);
  const initialTab = route.params?.initialRoute ?? BOOKMARKS_TABS.ARTICLES;

  return (
    <Tab.Navigator
      initialRouteName={isShown(initialTab) ? initialTab : undefined}
      screenListeners={{ state: resetAnimatedValues }}
      screenOptions={{ lazy: true, sceneStyle: { backgroundColor: 'transparent' } }}
      style={[clippedStyle, { backgroundColor: colors.background }]}
      tabBar={(props) => (
        <TabBar
          {...props}
          autoFocus
          onTabChange={(index) =>
            dispatch(setActiveBookmarkActiveRouteTab(props.state.routes[index]?.name ?? ''))
          }
        />
      )}
    >
      {tabs.map(({ name, component }) => (
        <Tab.Screen
          key={name}
          component={component}
          name={name}
          options={{ tabBarLabel: t(`bookmarksTab.tabLabels.${name}`) }}
        />
      ))}
    </Tab.Navigator>
  );
}
