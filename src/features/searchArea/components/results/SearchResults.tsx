import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList, type PagingFlatListProps } from '@/components/lists/PagingFlatList';
import { type ReadRow, useReadRow } from '@/components/lists/useReadRow';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { CardGap } from '@/features/news/components/CardGap';
import type { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey, getSearchText } from '@/features/search/selectors';
import type { SearchItems } from '@/features/search/types';
import { useFirstPage, useSearchLoad } from '@/features/search/useSearchLoad';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useResetHeader } from '@/hooks/header/useHeaderAnimation';
import { useListViewType } from '@/hooks/useListViewType';
import { t } from '@/i18n/t';
import { trackSearchAnalyticsUsage } from '@/services/usage/filterEvents';
import { metrics } from '@/theme/metrics';

import type { UnderField } from '../SearchScreenBase';
import { ResultCount } from './ResultCount';

export type SearchResultsProps<Key extends KeyType> = UnderField &
  Pick<
    PagingFlatListProps<SearchItems[Key]>,
    'keyField' | 'renderItem' | 'showViewType' | 'recycleItems'
  > & {
    keyType: Key;
    /** False if the count is shown in a bar of its own. */
    withCount?: boolean;
    /** Draws the results in place of the list. */
    renderTable?: (readRow: ReadRow) => ReactNode;
    /** The buttons that float over the list. */
    children?: ReactNode;
  };

/** The results of one tab, which are loaded when it is mounted. */
export function SearchResults<Key extends KeyType>({
  keyType,
  top,
  withCount = true,
  showViewType = false,
  renderTable,
  children,
  ...list
}: SearchResultsProps<Key>) {
  const searchText = useSelector(getSearchText);
  const { data, loadType, nextPage, error, errorFrom, totalResults } = useSelector(
    getSearchResultByKey(keyType),
  );
  const load = useSearchLoad(keyType);
  const handleScroll = useScrollingHeader();
  const [isScreenReaderOn] = useAccessibility();
  const { viewTypeSwitchEnabled } = useListViewType(showViewType && data.length > 0);
  const [hasStarted, setHasStarted] = useState(false);
  const isLoading = loadType === LoadType.Load;
  const readRow = useReadRow(isLoading);

  // Neither a table nor a few new results could scroll the header back.
  const isTable = renderTable !== undefined;
  const showHeader = useEffectEvent(useResetHeader());
  useEffect(() => showHeader(), [isTable, isLoading]);

  useFirstPage(keyType, () => {
    if (!hasStarted && !renderTable) void trackSearchAnalyticsUsage(searchText);
    setHasStarted(true);
  });

  if (renderTable) return renderTable(readRow);
  if (!hasStarted || isLoading) {
    return <Loader style={[styles.fill, { paddingTop: top }]} />;
  }

  const switchHeight = viewTypeSwitchEnabled && !isScreenReaderOn ? SWITCH_HEIGHT : 0;
  return (
    <View style={styles.fill}>
      <PagingFlatList
        {...list}
        ItemSeparatorComponent={CardGap}
        ListHeaderComponent={
          withCount && totalResults > 0 ? (
            <View style={styles.count}>
              <ResultCount count={totalResults} />
            </View>
          ) : null
        }
        contentContainerStyle={[
          styles.content,
          data.length > 0 && styles.rows,
          { paddingTop: top + switchHeight + metrics.gridStep },
        ]}
        data={data}
        emptyMessage={t('search.emptyMessage')}
        emptyTestId="no-search-results"
        emptyTitle={t('search.emptyTitle')}
        error={error}
        errorFrom={errorFrom}
        errorTestId="Search-error"
        flatListComponent="stream"
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="never"
        loadType={loadType}
        nextPage={nextPage}
        onLoad={load}
        onScroll={handleScroll}
        progressViewOffset={top + switchHeight}
        readRow={readRow}
        showViewType={showViewType}
        style={styles.fill}
        switcherPaddingTop={top}
      />
      {children}
    </View>
  );
}

const SWITCH_HEIGHT = 48;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: metrics.bottomBarHeight },
  // Space to scroll the last row clear of the floating buttons.
  rows: { paddingBottom: 32 * metrics.gridStep },
  count: { marginBottom: 1.5 * metrics.gridStep },
});
