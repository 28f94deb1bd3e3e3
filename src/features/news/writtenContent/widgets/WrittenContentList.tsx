import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { PagingFlatList, type PagingFlatListProps } from '@/components/lists/PagingFlatList';
import { clearMimeDataMap } from '@/features/article/images/pictures';
import { t } from '@/i18n/t';
import type { NewsSearchItem } from '@/records/articles/types';

/** The list that the full view and the card of written content share. */
export function WrittenContentList(props: PagingFlatListProps<NewsSearchItem>) {
  useEffect(() => clearMimeDataMap, []);

  return (
    <PagingFlatList
      {...props}
      emptyMessage={t('news.empty.message')}
      emptyTestId="writtenContent-empty"
      emptyTitle={t('news.empty.title')}
      keyField="Id"
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
