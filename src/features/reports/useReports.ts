import type { LoadType } from '@/constants/contentEnums';
import { useSearchList } from '@/features/workspace/filters/useSearchList';
import { newsApi } from '@/records/articles/service';
import type { NewsFilters } from '@/records/articles/types';
import { dropReplaced } from '@/records/reports/dropReplaced';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import type { ReportPage } from '@/records/reports/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

import { EMPTY_PHRASE } from './reportQuery';

export type WidgetReport = ReportPage['Items'][number];

/** The data that the full view of a reports widget passes to its card. */
export type ReportsCardData = { data: PagingState<WidgetReport> };

type ReportsRequest = {
  loadType: LoadType;
  filters: NewsFilters;
  isArchive?: boolean;
  pageSize?: number;
};

/** The list of a reports widget, of its archive or of its card; each has its own. */
export function useReports() {
  const [ReportsState, load] = useSearchList<WidgetReport>(undefined, dropReplaced);

  const fetchReports = ({ loadType, filters, ...options }: ReportsRequest) =>
    load(
      loadType,
      (page) =>
        newsApi
          .getReports({ ...options, page, filters, query: EMPTY_PHRASE, subjectType: '' })
          .then(sanitizeReportsData),
      filters,
    );

  return { ReportsState, fetchReports };
}
