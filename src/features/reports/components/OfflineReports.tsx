import type { ReactElement } from 'react';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FlatList } from '@/components/lists/FlatList';
import { getValuesFavoriteReports } from '@/features/bookmarks/reports/favorites/selectors';
import { CardGap } from '@/features/news/components/CardGap';
import { t } from '@/i18n/t';
import { getReportKey } from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';

import { useListInsets } from '../useListInsets';
import { useListHeader } from './FilteredList';

type OfflineReportsProps = {
  renderCard: (report: ReportRecord) => ReactElement;
  withTabBar: boolean;
};

/** The saved reports, each with the issue that is stored on the device. */
export function OfflineReports({ renderCard, withTabBar }: OfflineReportsProps) {
  const reports = useSelector(getValuesFavoriteReports);
  const { contentStyle } = useListInsets(withTabBar);
  const handleScroll = useListHeader();

  if (reports.length === 0) {
    return <Empty message="" testId="offline-reports-empty" title={t('reports.empty')} />;
  }
  return (
    <FlatList
      ItemSeparatorComponent={CardGap}
      contentContainerStyle={contentStyle}
      data={reports}
      keyExtractor={getReportKey}
      onScroll={handleScroll}
      renderItem={({ item }) => renderCard(item)}
    />
  );
}
