import { useQuery } from '@tanstack/react-query';

import { getTimeSeriesPriceDataFormat } from '@/features/analytics/rules/series';
import { timeSeriesApi } from '@/features/analytics/service';

import { getHistoryWindow } from './seasons';

/** Longer keys are those of time series. */
const SYMBOL_LENGTH = 7;

async function loadHistory(key: string, period: { From: string; To: string }) {
  if (key.length > SYMBOL_LENGTH) {
    const { results } = await timeSeriesApi.getTimeSeriesPricesData({
      period,
      pageNumber: 1,
      pageSize: 1000,
      filterQuery: `hashKey: ${key}`,
    });
    return results.at(0)?.data ?? [];
  }
  const { Results } = await timeSeriesApi.getSymbolHistory({
    fromDate: period.From,
    toDate: period.To,
    pageNumber: 1,
    symbols: [key],
  });
  return getTimeSeriesPriceDataFormat(Results).at(0)?.data ?? [];
}

/** The values of a series in the years with which the period is compared. */
export function useSeasonalHistory(key: string, periodEnd: string | undefined) {
  const period = getHistoryWindow(periodEnd);
  return useQuery({
    queryKey: ['seasonalHistory', key, period],
    queryFn: () => loadHistory(key, period),
    retry: false,
    gcTime: 0,
  });
}
