import { useQuery } from '@tanstack/react-query';
import { useDispatch } from 'react-redux';

import { findQueryTarget, listDataSets, toDataType } from './dataSets';
import { upstreamApi } from './service';
import { setQueryData } from './slice';
import type { UpstreamDataType, UpstreamSavedQuery } from './types';

/** What can be chosen on the query tab. A list that has not loaded is empty. */
export function useUpstreamFilter() {
  const dispatch = useDispatch();
  const { data: endpoints = [] } = useQuery({
    queryKey: ['getEndpointsInformationApi'],
    queryFn: upstreamApi.getEndpointsInformationApi,
  });
  const { data: savedQueriesList = [] } = useQuery({
    queryKey: ['getSavedQueries'],
    queryFn: () => upstreamApi.getSavedQueries({ page: 1, pageSize: 100 }),
  });
  const dataSets = listDataSets(endpoints);

  return {
    dataTypes: [...new Set(dataSets.map(({ dataTypeName }) => dataTypeName))].map(toDataType),
    savedQueriesList,
    getDataSetsbyDataType: (dataType?: UpstreamDataType) =>
      dataSets.filter(({ dataTypeName }) => dataTypeName === dataType?.name),
    getSelectedValuesByQuery(savedQuery: UpstreamSavedQuery) {
      dispatch(setQueryData({ data: findQueryTarget(savedQuery, endpoints) }));
    },
  };
}
