import { useSelector } from 'react-redux';

import type { LoadType } from '@/constants/contentEnums';
import { newsApi } from '@/features/news/service';
import type { NewsFilters } from '@/features/news/types';
import { getRangeBack } from '@/features/workspace/filters/periodValues';
import { useSearchList } from '@/features/workspace/filters/useSearchList';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { getPreferences } from '@/store/user/getPreferences';

import { EMPTY_PHRASE } from './reportQuery';
import { sanitizeReportsData } from './sanitize';
import type { ReportPage } from './types';

export type WidgetReport = ReportPage['Items'][number];

/** What the full view of a reports widget hands to its card. */
export type ReportsCardData = { data: PagingState<WidgetReport> };

type ReportsRequest = {
  loadType: LoadType;
  filters: NewsFilters;
  isArchive?: boolean;
  pageSize?: number;
};

/** The list of a reports widget, of its archive or of its card; each has its own. */
export function useReports() {
  const userPreferences = useSelector(getPreferences);
  const [ReportsState, load] = useSearchList<WidgetReport>();

  const fetchReports = ({ loadType, filters, ...options }: ReportsRequest) =>
    load(loadType, (page) =>
      newsApi
        .getReports({
          ...options,
          page,
          filters: { ...filters, period: filters.period ?? getRangeBack(5, 'year') },
          query: EMPTY_PHRASE,
          subjectType: '',
          userPreferences,
          useFromDateToDateFormat: true,
        })
        .then(sanitizeReportsData),
    );

  return { ReportsState, fetchReports };
}
