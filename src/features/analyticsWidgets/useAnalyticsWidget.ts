import { useQueries, type UseQueryResult } from '@tanstack/react-query';
import { useSelector } from 'react-redux';

import {
  getCalculationRemoteDataAnalytics,
  isCalculationAPILoading,
} from '@/features/charts/selectors';

import { findOption, getShortKeys, isCalculations, isCumulative } from './datasets';
import { type DataSetRequest, loadDataSet } from './loads';
import type { ConversionOption, DatasetFilter, DataSetResult, WidgetKind } from './types';

type AnalyticsWidgetInputs = {
  chartType: WidgetKind;
  filterList: readonly DatasetFilter[];
  options: readonly ConversionOption[];
  /** A card takes what its full view has loaded, however long ago. */
  isMiniView?: boolean;
};

const combine = (queries: UseQueryResult<DataSetResult>[]) => ({
  data: queries.map(({ data }) => data),
  isFetching: queries.some(({ isFetching }) => isFetching),
  retry: () => {
    for (const { data, refetch } of queries) if (data?.type === 'error') void refetch();
  },
});

/** A cumulative chart has no room for other data sets. */
export function getDrawnFilters(filters: readonly DatasetFilter[]) {
  const cumulative = filters.find(isCumulative);
  return cumulative ? [cumulative] : filters;
}

/**
 * One result for each data set. Each is kept under what was asked for it, so a change loads that
 * one alone, and a card and its full view share their requests.
 */
export function useAnalyticsWidget({
  chartType,
  filterList,
  options,
  isMiniView,
}: AnalyticsWidgetInputs) {
  const saved = useSelector(getCalculationRemoteDataAnalytics);
  const isListLoading = useSelector(isCalculationAPILoading);

  const requests = filterList.map((filter): DataSetRequest => {
    const option = findOption(options, filter);
    return {
      kind: chartType,
      filter,
      option: option && { ...option, decimalPlaces: undefined },
      calculations: saved.filter(({ shortKey }) => getShortKeys(filter).includes(shortKey)),
    };
  });
  const { data, isFetching, retry } = useQueries({
    queries: requests.map((request) => ({
      queryKey: ['analyticsDataSet', request],
      queryFn: () => loadDataSet(request),
      retry: false,
      refetchOnMount: !isMiniView,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    })),
    combine,
  });

  const isWaiting =
    isListLoading &&
    requests.some(
      ({ filter, calculations }) => isCalculations(filter) && calculations.length === 0,
    );
  const isLoading = isWaiting || data.includes(undefined) || (isFetching && !isMiniView);
  return { data, isLoading, retry };
}
