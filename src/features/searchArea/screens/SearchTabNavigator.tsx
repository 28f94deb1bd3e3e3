import { useEffect, useLayoutEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { hasBookmarkedSearchFailed } from '@/features/bookmarks/searches/selectors';
import { fetchBookmarkedSearches } from '@/features/bookmarks/searches/slice';
import { setSearchHeader, setWrittenContentState } from '@/features/search/actions';
import { getTabName } from '@/features/search/keyTypes';
import { getCriteriaNameFromSearchTab } from '@/features/search/pageNames';
import {
  getSearchHeader,
  getSearchText,
  getSelectedTab,
  getWrittenContentTabs,
  type SearchRoot,
} from '@/features/search/selectors';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useResetHeader } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { useInFront } from '@/hooks/useInFront';
import { SEARCH_TABS, type SearchTab } from '@/hub/names';
import { t } from '@/i18n/t';
import { clippedStyle } from '@/platform/drawing/clippedStyle';

import { useIsFlatPhone } from '../useIsFlatPhone';
import { useOfferedTabs } from '../useOfferedTabs';
import { tabScreens } from './searchTabs';

const Tab = createTopTabNavigator<Record<SearchTab, undefined>>();

const isSearchingPrices = (state: SearchRoot) =>
  getSelectedTab(state) === SEARCH_TABS.Prices && getSearchText(state) !== '';

/** The tabs of the search, one for each kind of content. */
export function SearchTabNavigator() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { isPortrait } = useOrientationContext();
  const isFlat = useIsFlatPhone();
  const tabs = useOfferedTabs();
  const resetHeader = useResetHeader();
  const hasBars = useSelector(getSearchHeader);
  const lacksSearches = useSelector(hasBookmarkedSearchFailed);
  // The table of prices needs the whole height of a phone in landscape.
  const showHeader = useSelector((state: SearchRoot) => !(isFlat && isSearchingPrices(state)));

  useEffect(() => {
    dispatch(fetchBookmarkedSearches());
  }, [dispatch]);
  useInFront(() => lacksSearches && dispatch(fetchBookmarkedSearches({ silent: true })));

  useEffect(() => {
    dispatch(setSearchHeader({ showHeader }));
  }, [dispatch, showHeader]);

  if (tabs.length === 0) return null;
  return (
    <Tab.Navigator
      screenListeners={{ state: resetHeader }}
      screenOptions={{
        lazy: true,
        swipeEnabled: isPortrait,
        sceneStyle: { backgroundColor: 'transparent' },
      }}
      style={[clippedStyle, { backgroundColor: colors.background }]}
      tabBar={(props) => (
        <>
          <SelectedTab tab={props.state.routeNames[props.state.index] as SearchTab} />
          {hasBars && <TabBar {...props} autoFocus />}
        </>
      )}
    >
      {tabs.map((key) => (
        <Tab.Screen
          key={key}
          component={tabScreens[key]}
          name={getTabName(key)}
          options={{ tabBarLabel: t(`search.tabTitles.${getTabName(key)}`) }}
        />
      ))}
    </Tab.Navigator>
  );
}

/** Stores which tab is in front, before that tab loads its results. */
function SelectedTab({ tab }: { tab: SearchTab }) {
  const dispatch = useDispatch();
  const page = getCriteriaNameFromSearchTab(tab);
  const isEnhanced = useSelector(getWrittenContentTabs).some(({ Name }) => Name === page);

  useLayoutEffect(() => {
    dispatch(setSearchHeader({ activeTab: tab }));
    dispatch(setWrittenContentState(isEnhanced));
  }, [dispatch, tab, isEnhanced]);

  return null;
}
