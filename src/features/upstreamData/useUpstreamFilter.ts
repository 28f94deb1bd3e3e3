import { useQuery } from '@tanstack/react-query';
import { useDispatch } from 'react-redux';

import { findDataSet, findQueryTarget, listDataSets, toDataType } from './dataSets';
import { upstreamApi } from './service';
import { setQueryData } from './slice';
import type { UpstreamQueryData, UpstreamSavedQuery } from './types';

/** The screen, its tab and its sheet request the same data one after another. */
const shared = { staleTime: 60_000 } as const;

/** The choices on the query tab. */
export function useUpstreamFilter() {
  const dispatch = useDispatch();
  const endpointList = useQuery({
    ...shared,
    queryKey: ['getEndpointsInformationApi'],
    queryFn: upstreamApi.getEndpointsInformationApi,
  });
  const savedQueryList = useQuery({
    ...shared,
    queryKey: ['getSavedQueries'],
    queryFn: () => upstreamApi.getSavedQueries({ page: 1, pageSize: 100 }),
  });
  const endpoints = endpointList.data ?? [];
  const dataSets = listDataSets(endpoints);
  const dataTypes = [...new Set(dataSets.map(({ dataTypeName }) => dataTypeName))].map(toDataType);

  return {
    dataTypes,
    findDataSet: (wanted: string | undefined) => findDataSet(endpoints, wanted),
    getChoices(member: keyof UpstreamQueryData, { dataType }: UpstreamQueryData) {
      if (member === 'savedQuery') return savedQueryList.data ?? [];
      if (member === 'dataType') return dataTypes;
      return dataSets.filter(({ dataTypeName }) => dataTypeName === dataType?.name);
    },
    /** The request that the choices come from. */
    getRequest: (member: keyof UpstreamQueryData) =>
      member === 'savedQuery' ? savedQueryList : endpointList,
    getSelectedValuesByQuery(savedQuery: UpstreamSavedQuery) {
      dispatch(setQueryData({ data: findQueryTarget(savedQuery, endpoints) }));
    },
  };
}
