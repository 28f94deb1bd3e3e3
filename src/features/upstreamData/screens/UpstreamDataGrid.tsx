import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import type { ListScrollEvent } from '@/components/lists/FlatList';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { PanelView } from '@/components/rows/PanelView';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { Text } from '@/components/text/Text';
import { LoadType } from '@/constants/contentEnums';
import { CardGap } from '@/features/news/components/CardGap';
import { useListInsets } from '@/features/reports/useListInsets';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getQueryOffset, updateQueryOffset, type UpstreamDataRoot } from '../slice';
import type { UpstreamGridRow } from '../types';
import { useUpstreamGrid } from '../useUpstreamData';
import { dataSetTab, type DataSetTabProps } from './dataSetTab';
import { WholeDataSetNote } from './WholeDataSetNote';

function UpstreamDataItem({ item, onPress }: { item: UpstreamGridRow; onPress: () => void }) {
  const { value, subValue } = item.defaultItem;
  return (
    <PanelView
      accessible
      accessibilityHint="Double tap to view details"
      onPress={onPress}
      style={styles.card}
      testId="upstream-data-item"
    >
      <Text numberOfLines={1} testId="upstream-item-title" type="header">
        {value}
      </Text>
      <Text brandColor="lightGray" numberOfLines={1} testId={value}>
        {subValue}
      </Text>
    </PanelView>
  );
}

/** The rows of the main table of the data set, a hundred at a time. */
function Grid({ dataSet }: DataSetTabProps) {
  const store = useStore<UpstreamDataRoot>();
  const { contentStyle } = useListInsets(true);
  const moveHeader = useScrollingHeader();
  const offset = useSelector(getQueryOffset);
  const { rows, hasFailed, isLoading, hasMore, retry } = useUpstreamGrid(dataSet);
  const hasFailedPage = hasFailed && rows.length > 0;

  useEffect(() => {
    if (!hasFailedPage) return;
    const message = t('common.error.communicationMessage');
    NavigationService.getNotificationManager()?.show({ message });
  }, [hasFailedPage]);

  if (rows.length === 0 && hasFailed) return <FailedLoad onRetry={retry} testId="grid-tab-error" />;
  if (rows.length === 0) return isLoading ? <Loader style={styles.loader} /> : null;

  const turnPage = (action: 'incr' | 'decr') => {
    // Two events can arrive before the list is redrawn.
    if (getQueryOffset(store.getState()) === offset) store.dispatch(updateQueryOffset({ action }));
  };

  const handleScroll = (event: ListScrollEvent, isCloseToBottom?: boolean) => {
    moveHeader(event, isCloseToBottom);
    // After a failed page, the user has to scroll away and back to try again; the list alone would
    // retry for ever.
    if (hasFailedPage && !isCloseToBottom) turnPage('decr');
  };

  const openDetails = (initialIndex: number) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.UpstreamDetails,
      params: { gridItemData: rows, initialIndex },
    });

  return (
    <PagingFlatList
      ItemSeparatorComponent={CardGap}
      ListHeaderComponent={WholeDataSetNote}
      contentContainerStyle={contentStyle}
      data={rows}
      error={hasFailedPage}
      errorFrom={hasFailedPage ? LoadType.PageLoad : null}
      keyExtractor={(_row, index) => String(index)}
      loadType={isLoading ? LoadType.PageLoad : LoadType.Idle}
      nextPage={hasMore ? offset + 1 : -1}
      onLoad={() => (hasFailedPage ? retry() : turnPage('incr'))}
      onScroll={handleScroll}
      recycleItems
      refreshEnabled={false}
      renderItem={({ item, index }) => (
        <UpstreamDataItem item={item} onPress={() => openDetails(index)} />
      )}
    />
  );
}

export const UpstreamDataGrid = dataSetTab(Grid);

const styles = StyleSheet.create({
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { padding: 2 * metrics.gridStep, gap: metrics.gridStep / 2 },
});
