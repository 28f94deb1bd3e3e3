import { StyleSheet } from 'react-native';

import { PagingFlatList, type PagingFlatListProps } from '@/components/lists/PagingFlatList';
import { CardGap } from '@/features/news/components/CardGap';
import { t } from '@/i18n/t';

import type { WidgetReport } from '../useReports';

/** The list that the full view and the card of a reports widget share. */
export function ReportCards(props: PagingFlatListProps<WidgetReport>) {
  return (
    <PagingFlatList
      {...props}
      ItemSeparatorComponent={CardGap}
      emptyMessage={t('reports.emptyMessage')}
      emptyTestId="reports-empty"
      emptyTitle={t('reports.emptyTitle')}
      errorTestId="reports-error"
      keyField="Id"
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
