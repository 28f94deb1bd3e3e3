import { StyleSheet } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import {
  CARD_SIZE,
  getSettledList,
  toCardList,
  useCardList,
  useCardLoads,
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

  const list = toCardList(useCardList(updatedData?.data, ReportsState));

  const load = (loadType: LoadType) =>
    fetchReports({ loadType, filters: search, pageSize: CARD_SIZE });
  useCardLoads(search, isListFocused && isReady, load, published !== undefined);

  return (
    <ReportCards
      {...list}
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
