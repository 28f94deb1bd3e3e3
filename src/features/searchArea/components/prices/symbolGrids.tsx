import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import type { ReadRow } from '@/components/lists/useReadRow';
import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey } from '@/features/search/selectors';
import { useAutoComplete } from '@/features/search/useAutoComplete';
import { useSearchLoad } from '@/features/search/useSearchLoad';
import { SymbolsGrid } from '@/features/watchlistArea/components/grid/SymbolsGrid';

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

/** The prices that were found, as a table. */
export function SymbolsResultsGrid({ top, readRow }: UnderField & { readRow: ReadRow }) {
  const { data, loadType, nextPage, error } = useSelector(getSearchResultByKey(KeyType.Symbols));
  const load = useSearchLoad(KeyType.Symbols);
  if (error && data.length === 0) {
    return <Error error={error} onRetry={() => load(LoadType.Load)} />;
  }

  return (
    <View style={[styles.fill, { paddingTop: top }]}>
      <SymbolsGrid
        data={data}
        id="search"
        loadType={loadType}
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
