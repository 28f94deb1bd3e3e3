import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { RetryLine } from '@/components/feedback/RetryLine';
import { useRestOfRows } from '@/components/grid/useRestOfRows';
import type { ReadRow } from '@/components/lists/useReadRow';
import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { search } from '@/features/search/actions';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey } from '@/features/search/selectors';
import { useAutoComplete } from '@/features/search/useAutoComplete';
import { useSearchLoad } from '@/features/search/useSearchLoad';
import { SymbolsGrid } from '@/features/watchlistArea/components/grid/SymbolsGrid';
import { t } from '@/i18n/t';
import { getGridColumnState } from '@/store/settings/selectors';

import { SearchButtons } from '../results/SearchButtons';
import type { UnderField } from '../SearchScreenBase';

/** The prices that match the typed text, as a table. */
export function SymbolsAutoCompleteGrid({ top }: UnderField) {
  const { searchText, items, isLoading, error, load } = useAutoComplete();
  if (!searchText) return null;
  if (error) return <Error error={error} onRetry={load} />;

  return (
    <View style={[styles.fill, { paddingTop: top }]}>
      <SymbolsGrid
        data={items.map((item) => ({ ...item, Symbol: item.Code }))}
        id="autosearch-symbols-grid"
        loadType={isLoading ? LoadType.Load : LoadType.Idle}
        rowNavToPriceProfile={false}
        sourceFile="autosearch-symbols-grid"
      />
    </View>
  );
}

const GRID_ID = 'search';

/** The prices that were found, as a table. It is loaded on once a column sorts or groups it. */
export function SymbolsResultsGrid({ top, readRow }: UnderField & { readRow: ReadRow }) {
  const dispatch = useDispatch();
  const list = useSelector(getSearchResultByKey(KeyType.Symbols));
  const columns = useSelector(getGridColumnState(GRID_ID));
  const load = useSearchLoad(KeyType.Symbols);
  const { data, loadType, nextPage, error, searchText, totalResults } = list;

  // Without an order of its own, the table shows what fits best first, as the list does.
  const isPartial =
    nextPage !== -1 && Boolean(columns?.some(({ sort, rowGroup }) => sort || rowGroup));
  const { isComing, retry } = useRestOfRows({
    list,
    isWanted: isPartial && data.length < AppConstants.CAP_SEARCH_RESULTS_500,
    load: (type) => dispatch(search(searchText, type, true)),
  });
  if (error && data.length === 0) {
    return <Error error={error} onRetry={() => load(LoadType.Load)} />;
  }

  return (
    <View style={[styles.fill, { paddingTop: top }]}>
      <SymbolsGrid
        data={data}
        headerComponent={() =>
          isPartial &&
          !isComing && (
            <RetryLine
              message={t('common.partLoaded', { count: data.length, total: totalResults })}
              onRetry={retry}
            />
          )
        }
        id={GRID_ID}
        loadType={isComing && loadType === LoadType.Idle ? LoadType.PageLoad : loadType}
        onEvent={(event) => {
          if (event.type === 'onReachedEnd' && event.top && nextPage !== -1)
            load(LoadType.PageLoad);
        }}
        readRow={readRow}
      />
      <SearchButtons isOverGrid keyType={KeyType.Symbols} locationName={AppConstants.SYMBOL_GRID} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
