import { StyleSheet } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import {
  CARD_SIZE,
  getSettledList,
  toCardList,
  useLoadForSearch,
} from '@/features/workspace/filters/useSearchList';
import type { MiniWidgetProps } from '@/features/workspace/widgetProps';
import { metrics } from '@/theme/metrics';

import { ReportItem } from '../components/ReportItem';
import { type ReportsCardData, useReports } from '../useReports';
import { useReportsFilters } from '../useReportsFilters';
import { ReportCards } from './ReportCards';

/** The first reports of a tab, on the card of its container. */
export function ReportsMiniWidget({
  widgetTabData,
  updatedData,
  isListFocused,
}: MiniWidgetProps<ReportsCardData>) {
  const { search, isReady } = useReportsFilters(widgetTabData);
  const { ReportsState, fetchReports } = useReports();
  const published = getSettledList(updatedData?.data);

  useLoadForSearch(search, !published && isListFocused && isReady, () =>
    fetchReports({ loadType: LoadType.Load, filters: search, pageSize: CARD_SIZE }),
  );

  return (
    <ReportCards
      {...(published ?? toCardList(ReportsState))}
      contentContainerStyle={styles.content}
      pointerEvents="none"
      refreshEnabled={false}
      renderItem={({ item }) => <ReportItem isFromWorkspace item={item} />}
      scrollEnabled={false}
    />
  );
}

const styles = StyleSheet.create({
  content: { padding: metrics.gridStep, paddingTop: metrics.gridStep },
});
