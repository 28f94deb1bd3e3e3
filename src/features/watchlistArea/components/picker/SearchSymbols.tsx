import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { useBackButton } from '@/hooks/useBackButton';
import { useListInFront } from '@/hooks/useListInFront';
import { COMMON_FILTERS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { canLoadPage } from '@/store/createPagingReducerHandler';
import { metrics } from '@/theme/metrics';

import {
  createSearchSymbolsSelector,
  getFacetFilters,
  getFacets,
  getSelectedSymbols,
} from '../../picker/selectors';
import { clearSelectedSymbols, search, setFacetFilters, updateFacets } from '../../picker/slice';
import type { PickerProps } from './pickerTypes';
import { SelectableSymbolItem } from './SelectableSymbolItem';

function SelectionLine({ found, total }: { found: readonly PriceSymbol[]; total: number }) {
  const dispatch = useDispatch();
  // Symbols may also be selected that an earlier search has found.
  const selectedCodes = useSelector(getSelectedSymbols).map((row) => row.Symbol);
  const selectedCount = found.filter((row) => selectedCodes.includes(row.Symbol)).length;
  const totalCount =
    total > AppConstants.CAP_SEARCH_RESULTS_500 ? AppConstants.CAP_SEARCH_RESULTS : total;

  return (
    <View style={styles.line}>
      <Text
        accessibilityLabel="reset"
        hitSlop={metrics.hitSlopExtraSmall}
        onPress={() => dispatch(clearSelectedSymbols())}
        testId="watchlist-search-symbol-reset"
        type="link"
      >
        {t('common.reset')}
      </Text>
      <Text brandColor="fadeText" testId={`${selectedCount} of ${totalCount} Selected`}>
        {t('watchlist.search.selectedCount', { selectedCount, totalCount })}
      </Text>
    </View>
  );
}

/** The prices that match a text, with checkboxes. */
export function SearchSymbols({
  searchText,
  targetWatchlist,
  ...row
}: PickerProps & { searchText: string }) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { getWLSearchSymbolsData } = createSearchSymbolsSelector(targetWatchlist?.key);
  const found = useSelector(getWLSearchSymbolsData);
  const { data, loadType, nextPage, error, errorFrom } = found;
  const isOfText = found.searchText === searchText;

  const load = (type: LoadType) => dispatch(search(searchText, type));
  useListInFront({
    // Another picker may have searched for something else.
    getList: () => (isOfText ? found : { data: null, loadType: LoadType.Idle }),
    load,
    search: searchText,
    isLive: true,
  });

  // If all symbols of a page are in the list already, the next page is loaded.
  const needsPage = isOfText && data.length === 0 && !error && canLoadPage(found);
  const loadPage = useEffectEvent(() => load(LoadType.PageLoad));
  useEffect(() => {
    if (needsPage) loadPage();
  }, [needsPage, nextPage]);

  // One press too many of the back button, meant for the keyboard, must not discard the ticked
  // symbols.
  useBackButton(() => true, isFocused);

  const openFilter = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CommonFilter,
      params: {
        facetFilterValuesSelector: getFacetFilters,
        facetsSelector: getFacets,
        loadFacets: () => dispatch(updateFacets()),
        withFilters: [COMMON_FILTERS.Facets],
        onApplyFilters: ({ facets }) => {
          dispatch(setFacetFilters(facets));
          void trackAppFilterUsage({ location: 'Search Symbols', location_name: 'Search Symbols' });
        },
      },
    });

  const isPassingOver = needsPage || (loadType === LoadType.PageLoad && data.length === 0);
  if (!isOfText || loadType === LoadType.Load || isPassingOver)
    return <Loader style={styles.fill} />;
  return (
    <View style={styles.fill}>
      {row.viewConfig.showCheckBox && data.length > 0 && (
        <SelectionLine found={data} total={found.totalResults} />
      )}
      <PagingFlatList
        bounces={false}
        contentContainerStyle={styles.content}
        data={data}
        emptyMessage={t('watchlist.search.emptyMessage')}
        emptyTestId="no-search-results"
        emptyTitle={t('watchlist.search.emptyTitle')}
        error={error}
        errorFrom={errorFrom}
        errorTestId="watchlist-search-error"
        keyField="Symbol"
        keyboardShouldPersistTaps="handled"
        loadType={loadType}
        nextPage={nextPage}
        onLoad={load}
        renderItem={({ item }) => <SelectableSymbolItem {...row} item={item} />}
      />
      {row.viewConfig.showFilter && (
        <FilterButton
          isActive={Object.keys(found.facetFilters).length > 0}
          onPress={openFilter}
          testId="watchlist-search-filter-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: 1.5 * metrics.gridStep,
  },
  content: {
    paddingTop: 0,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight + 2 * metrics.gridStep,
  },
});
