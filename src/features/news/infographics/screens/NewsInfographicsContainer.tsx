import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import type { LoadType } from '@/constants/contentEnums';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useListInFront } from '@/hooks/useListInFront';
import { COMMON_FILTERS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { metrics } from '@/theme/metrics';

import { CardGap } from '../../components/CardGap';
import { useFeedInsets } from '../../useFeedInsets';
import { NewsInfographicsItem } from '../components/NewsInfographicsItem';
import {
  fetchNewsInfographics,
  newsInfographicsSelectors as selectors,
  setFilters,
  updateFilters,
} from '../slice';

type NewsInfographicsContainerProps = {
  route: { params: { location: string; location_name: string } };
};

/** The infographics tab of the news. */
function Infographics({ route: { params } }: NewsInfographicsContainerProps) {
  const dispatch = useDispatch();
  const insets = useFeedInsets();
  const { isTablet } = useTabletContext();
  const list = useSelector(selectors.getStatus);
  const isFiltered = useSelector(selectors.isActiveButton);
  const handleScroll = useScrollingHeader();

  const load = (loadType: LoadType) => dispatch(fetchNewsInfographics(loadType));

  useListInFront({ getList: () => list, load });

  const handleFilterPress = () => {
    const loadFacets = () => dispatch(updateFilters());
    const filterParams: CommonFilterParams = {
      filterValuesSelector: selectors.getCurrentFilters,
      facetFilterValuesSelector: selectors.getFacetFilters,
      facetsSelector: selectors.getFacets,
      loadFacets,
      withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Keyword],
      withHierarchy: true,
      orderBy: [facetFilterNames.sector, facetFilterNames.commodity, facetFilterNames.geography],
      onApplyFilters(applied) {
        dispatch(setFilters(applied));
        void trackAppFilterUsage(params);
      },
      onChangeFilter: {
        period() {
          loadFacets();
          return { resetFacetFilters: true };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CommonFilter,
      params: filterParams,
    });
  };

  return (
    <View style={styles.screen}>
      <PagingFlatList
        {...list}
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={{
          paddingTop: insets.top,
          paddingBottom: insets.bottom,
          paddingHorizontal: (isTablet ? 3 : 2) * metrics.gridStep,
        }}
        emptyMessage={t('common.emptyMessage')}
        emptyTestId="news-infographics-empty"
        emptyTitle={t('common.emptyTitle')}
        errorTestId="news-infographics-error"
        flatListComponent="stream"
        keyField="Id"
        keyboardDismissMode="on-drag"
        onLoad={load}
        onScroll={handleScroll}
        progressViewOffset={isTablet ? 20 : insets.refreshTop}
        renderItem={({ item }) => <NewsInfographicsItem item={item} />}
        showViewType
        style={styles.screen}
        switcherPaddingTop={insets.switchTop}
      />
      <FilterButton
        addExtraPadding
        isActive={isFiltered}
        onPress={handleFilterPress}
        testId="News-infographics-filter-button"
      />
    </View>
  );
}

export const NewsInfographicsContainer = SafeAreaViewHOC(Infographics);

const styles = StyleSheet.create({ screen: { flex: 1, width: '100%' } });
