import { useQuery } from '@tanstack/react-query';

import { AppConstants } from '@/constants/appConstants';
import { countPages, readHistory } from '@/features/analytics/loads';
import { getFormattedDate } from '@/features/analytics/rules/formats';
import { timeSeriesApi } from '@/features/analytics/service';
import { loadAllPages } from '@/store/loadAllPages';

import { getHistoryWindow } from './seasons';

/** Longer keys are those of time series. */
const SYMBOL_LENGTH = 7;

/** All values of a series in a period. */
export async function loadValues(key: string, period: { From: string; To: string }) {
  const pages = await loadAllPages(
    (pageNumber) =>
      key.length > SYMBOL_LENGTH
        ? timeSeriesApi.getTimeSeriesPricesData({
            period,
            pageNumber,
            pageSize: AppConstants.ANALYTICS_PAGING_COUNT,
            filterQuery: `hashKey: ${key}`,
          })
        : readHistory(period, pageNumber, [key]),
    ({ metadata }) => countPages(metadata),
  );
  return pages.flatMap(({ results }) => results.at(0)?.data ?? []);
}

/**
 * The values of a series in the chosen period, and in the years with which it is compared. Those of
 * the template will not do, since it may hold the first pages only.
 */
export function useSeasonalValues(key: string, chosen: readonly string[]) {
  const [From = '', To = ''] = chosen.map(getFormattedDate);
  const periods = [{ From, To }, getHistoryWindow(chosen[1])];
  return useQuery({
    queryKey: ['seasonalValues', key, periods],
    queryFn: () => Promise.all(periods.map((period) => loadValues(key, period))),
    gcTime: 0,
  });
}
