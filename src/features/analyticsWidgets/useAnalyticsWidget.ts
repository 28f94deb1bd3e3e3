import { useQueries, type UseQueryResult } from '@tanstack/react-query';
import { useDispatch, useSelector } from 'react-redux';

import { useIsTold } from '@/components/feedback/selfRetry';
import { fetchCalculationDetails } from '@/features/charts/actions';
import {
  getCalculationRemoteDataAnalytics,
  hasCalculationAPIFailed,
  isCalculationAPILoading,
} from '@/features/charts/selectors';

import { findOption, getShortKeys, isCalculations, isCumulative } from './datasets';
import { type DataSetRequest, loadDataSet } from './loads';
import type { ConversionOption, DatasetFilter, DataSetResult, WidgetKind } from './types';

type AnalyticsWidgetInputs = {
  chartType: WidgetKind;
  filterList: readonly DatasetFilter[];
  options: readonly ConversionOption[];
  /** A card uses the data that its full view has loaded, however old. */
  isMiniView?: boolean;
};

const combine = (queries: UseQueryResult<DataSetResult>[]) => ({
  data: queries.map(({ data }) => data),
  isFetching: queries.some(({ isFetching }) => isFetching),
  /** A slow answer that is on its way is waited for. */
  retry: () => {
    for (const { data, refetch } of queries)
      if (data?.type === 'error') void refetch({ cancelRefetch: false });
  },
});

/** Whether none of the calculations of a data set is among the saved ones. */
const lacksCalculations = ({ filter, calculations }: DataSetRequest) =>
  isCalculations(filter) && calculations.length === 0;

const listFailure: DataSetResult = { type: 'error', isFatal: true };

/** A cumulative chart cannot show other data sets. */
export function getDrawnFilters(filters: readonly DatasetFilter[]) {
  const cumulative = filters.find(isCumulative);
  return cumulative ? [cumulative] : filters;
}

/**
 * One result for each data set. Results are cached by their request, so a change only loads the
 * changed data set, and a card shares its requests with its full view.
 */
export function useAnalyticsWidget({
  chartType,
  filterList,
  options,
  isMiniView,
}: AnalyticsWidgetInputs) {
  const saved = useSelector(getCalculationRemoteDataAnalytics);
  const isListLoading = useSelector(isCalculationAPILoading);
  const hasListFailed = useSelector(hasCalculationAPIFailed);
  const dispatch = useDispatch();
  const isTold = useIsTold();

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
      queryFn: () => loadDataSet(request, isTold),
      refetchOnMount: !isMiniView,
    })),
    combine,
  });

  const isListMissed = requests.some(lacksCalculations);
  const isWaiting = isListLoading && isListMissed;
  const isLoading = isWaiting || data.includes(undefined) || (isFetching && !isMiniView);
  if (hasListFailed && isListMissed) {
    return {
      data: requests.map((request, index) =>
        lacksCalculations(request) ? listFailure : data[index],
      ),
      isLoading,
      isDeleted: false,
      retry: () => void dispatch(fetchCalculationDetails({ isTold: isTold() })),
    };
  }
  /** `isDeleted`: there were only calculations, and the user has deleted them since. */
  const isDeleted = !isLoading && requests.length > 0 && requests.every(lacksCalculations);
  return { data, isLoading, isDeleted, retry };
}
