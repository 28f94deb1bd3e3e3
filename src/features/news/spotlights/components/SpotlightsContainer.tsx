import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { AnalyticsLocation, ContentType, LoadType } from '@/constants/contentEnums';
import { checkAlert } from '@/features/alerts/slice';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';
import { useListViewType } from '@/hooks/useListViewType';
import { ANALYTICS_AND_RESEARCH, MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { NewsSearchItem } from '@/records/articles/types';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { BottomOffset, metrics } from '@/theme/metrics';

import { FeedList } from '../../components/FeedList';
import { FeedPlaceholder } from '../../components/FeedPlaceholder';
import { NewsItem } from '../../components/NewsItem';
import { useFeedInsets } from '../../useFeedInsets';
import { useNewsAlertPress } from '../../useNewsAlertPress';
import { briefings } from '../briefings';
import type {
  FetchRequest,
  KeySector,
  ListPlace,
  SpotlightListsRoot,
} from '../createSpotlightList';
import { spotlights } from '../spotlights';
import { useSpotlightsFilterPress } from '../useSpotlightsFilterPress';

export type SpotlightsParams = ListPlace & {
  /** The key sector. */
  sector?: KeySector;
  /** Chosen in the research area around the list. */
  commodity?: readonly string[];
  geography?: readonly string[];
  title?: string;
  /** A bar of tabs stands over the list. */
  withTabBar?: boolean;
};

const noParams: SpotlightsParams = {};
const noSector: KeySector = [];

const researchPlace = {
  location: ANALYTICS_AND_RESEARCH.Analytics,
  location_name: AnalyticsLocation.AnalyticsAndResearch,
};
const ownPlace = { location: ContentType.Spotlight, location_name: ContentType.Spotlight };

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.Spotlights]: SpotlightsParams | undefined;
  }
}

/** The spotlights or the briefings of a key sector, by the route's `from`. */
function Spotlights({ route: { params = noParams } }: { route: { params?: SpotlightsParams } }) {
  const { from, sector = noSector, isFromAnalyticsResearch = false, commodity, geography } = params;
  const name = from === MENU_ROUTES.Briefings ? 'briefings' : 'spotlights';
  const { actions, selectors } = name === 'briefings' ? briefings : spotlights;

  const { dispatch, getState } = useStore<SpotlightListsRoot>();
  const { viewType } = useListViewType(true);
  const insets = useListInsets(params.withTabBar ?? false);
  const handleScroll = useScrollingHeader();
  const list = useSelector(selectors.getState);
  const [isFilterActive] = useState(() => selectors.isFilterActive());
  const isFiltered = useSelector(isFilterActive);
  const chosenTypes = useSelector(selectors.getFacetByName(facetFilterNames.contentType));

  const place = { serviceLine: [sector], isFromAnalyticsResearch, from };
  const readAlertList = (state: SpotlightListsRoot) =>
    selectors.getAlertList(state, { keySector: sector, isFromAnalyticsResearch });

  const load = (loadType: LoadType, preset?: Pick<FetchRequest, 'commodity' | 'geography'>) => {
    if (loadType === LoadType.PageLoad || loadType === LoadType.CatchUp) {
      dispatch(actions.fetch({ ...place, loadType }));
      return;
    }
    dispatch(fetchBookmarks());
    dispatch(actions.fetch({ ...place, loadType, needUpdateFilters: true, ...preset }));
  };

  const handleMount = useEffectEvent(() => {
    // Only a visit begins with them. Later loads keep what the user has chosen since.
    load(LoadType.Load, { commodity, geography });
    dispatch(checkAlert(readAlertList(getState())));
  });
  const handleUnmount = useEffectEvent(() => dispatch(actions.resetFilters()));
  // A press on its tab gives the list the same params in a new object.
  const content = JSON.stringify(params);
  useEffect(() => {
    const frame = requestAnimationFrame(handleMount);
    return () => {
      cancelAnimationFrame(frame);
      handleUnmount();
    };
  }, [content]);

  useInFront((isReturn) => isReturn && load(LoadType.CatchUp));

  const handleFilterPress = useSpotlightsFilterPress({ isFromAnalyticsResearch, from });
  const alertButton = useNewsAlertPress({
    readList: readAlertList,
    isRefused: chosenTypes?.length === 1 && chosenTypes[0] === ContentType.Promo,
  });

  const openArticle = (item: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        sourceType: 'Spotlight',
        title: from,
        location: from,
        location_name: from,
        isFromAnalyticsResearch,
        serviceLine: sector,
      },
    });

  const isLoading = list.loadType === LoadType.Load;

  return (
    <View style={styles.screen}>
      <FeedList
        insets={insets}
        list={isLoading ? { ...list, data: null } : list}
        onLoad={load}
        onScroll={handleScroll}
        placeholder={
          <FeedPlaceholder
            error={list.error}
            isLoading={isLoading}
            onRetry={() => load(LoadType.Load)}
            testId="Spotlights"
            texts="spotlights"
          />
        }
        renderItem={({ item }) => (
          <NewsItem
            item={item}
            notificationPosition={BottomOffset.large}
            onPress={() => openArticle(item)}
            viewType={viewType}
            {...(isFromAnalyticsResearch ? researchPlace : ownPlace)}
          />
        )}
      />
      <FilterButton
        addExtraPadding
        isActive={isFiltered}
        onPress={handleFilterPress}
        testId="spotlights-filter-button"
      />
      <FilterButton
        {...alertButton}
        accessibilityLabel="alert"
        addExtraPadding
        position={1}
        testId="spotlights-alert-button"
        type={ActivityButtonTypes.Alert}
      />
    </View>
  );
}

export const SpotlightsContainer = SafeAreaViewHOC(Spotlights);

function useListInsets(withTabBar: boolean) {
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const feedInsets = useFeedInsets();
  const headerHeight = useHeaderHeight({ withTabBar: false, defaultMarginTop: 5 });
  if (withTabBar) return feedInsets;
  const { bottom } = feedInsets;
  if (isScreenReaderOn) return { top: 20, bottom, refreshTop: 0, switchTop: 20 };
  const refreshTop = headerHeight + (isTablet ? metrics.tabSwitchheight : 0);
  // Without this, the shadow of the header would fall on the first card.
  const top = refreshTop + (isTablet ? 0 : metrics.gridStep);
  return { top, bottom, refreshTop, switchTop: headerHeight };
}

const styles = StyleSheet.create({ screen: { flex: 1, width: '100%' } });
