import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { chartingApi } from '@/features/charts/service';
import { checQuerykNetworkError } from '@/features/workspace/checQuerykNetworkError';
import { wsQueryFail } from '@/features/workspace/slice';

import { getChoices, getSearchQuery } from './conversions';
import type { DatasetFilter } from './types';

const once = { retry: false, refetchOnWindowFocus: false };

/** The units, currencies and frequencies into which a data set can be converted. */
export function useConversionOptions(filter: DatasetFilter) {
  const dispatch = useDispatch();
  const query = getSearchQuery(filter);
  const config = useQuery({
    ...once,
    queryKey: ['currency'],
    queryFn: () => chartingApi.getFxUomConfigDetails({ type: 'advancedcharting' }),
  });
  const info = useQuery({
    ...once,
    queryKey: ['fxUom', query],
    queryFn: () => chartingApi.getFxUomCalculationDetails({ query, useIsIntersect: true }),
  });
  const search = useQuery({
    ...once,
    queryKey: ['search', query],
    queryFn: () => chartingApi.getTimeSeriesSearch({ query }),
  });

  const failure = config.isFetching ? null : config.error;
  useEffect(() => {
    if (checQuerykNetworkError(failure)) dispatch(wsQueryFail(failure));
  }, [dispatch, failure]);

  return {
    choices: getChoices(config.data, info.data, search.data?.results),
    isLoading: config.isLoading || info.isLoading || search.isLoading,
  };
}
