import { useQuery } from '@tanstack/react-query';
import { useDispatch } from 'react-redux';

import { findDataSet, findQueryTarget, listDataSets, toDataType } from './dataSets';
import { upstreamApi } from './service';
import { setQueryData } from './slice';
import type { UpstreamQueryData, UpstreamSavedQuery } from './types';

/** The screen, its tab and its sheet request the same data one after another. */
const staleTime = 60_000;

/** The choices on the query tab. A list that could not be loaded is empty. */
export function useUpstreamFilter() {
  const dispatch = useDispatch();
  const { data: endpoints = [] } = useQuery({
    staleTime,
    queryKey: ['getEndpointsInformationApi'],
    queryFn: upstreamApi.getEndpointsInformationApi,
  });
  const { data: savedQueriesList = [] } = useQuery({
    staleTime,
    queryKey: ['getSavedQueries'],
    queryFn: () => upstreamApi.getSavedQueries({ page: 1, pageSize: 100 }),
  });
  const dataSets = listDataSets(endpoints);
  const dataTypes = [...new Set(dataSets.map(({ dataTypeName }) => dataTypeName))].map(toDataType);

  return {
    dataTypes,
    findDataSet: (wanted: string | undefined) => findDataSet(endpoints, wanted),
    getChoices(member: keyof UpstreamQueryData, { dataType }: UpstreamQueryData) {
      if (member === 'savedQuery') return savedQueriesList;
      if (member === 'dataType') return dataTypes;
      return dataSets.filter(({ dataTypeName }) => dataTypeName === dataType?.name);
    },
    getSelectedValuesByQuery(savedQuery: UpstreamSavedQuery) {
      dispatch(setQueryData({ data: findQueryTarget(savedQuery, endpoints) }));
    },
  };
}
