import { StyleSheet } from 'react-native';

import { PagingFlatList, type PagingFlatListProps } from '@/components/lists/PagingFlatList';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type HeardsListProps = Omit<PagingFlatListProps<HeardRecord>, keyof PagingState<HeardRecord>> & {
  list: PagingState<HeardRecord>;
};

/** A list of heards, or a message why there are none. */
export function HeardsList({ list, contentContainerStyle, ...rest }: HeardsListProps) {
  return (
    <PagingFlatList
      {...rest}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      data={list.data}
      emptyMessage={t('heards.emptyMessage')}
      emptyTestId="heards-empty"
      emptyTitle={t('heards.emptyTitle')}
      error={list.error}
      errorFrom={list.errorFrom}
      errorTestId="heards-error"
      keyField="Id"
      loadType={list.loadType}
      nextPage={list.nextPage}
      recycleItems
      refreshEnabled={false}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 10 * metrics.gridStep },
});
