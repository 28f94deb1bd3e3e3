import { record, text } from '@/utils/shape';

import { SUPPORTED_DATA_TYPES } from './tables';
import type {
  EndpointInformation,
  UpstreamDataSet,
  UpstreamDataType,
  UpstreamQueryData,
  UpstreamSavedQuery,
} from './types';

const filterDataSetEndpointId = (id: string) => id.replace(/(EU|US)$/, '');

export const toDataType = (name: string): UpstreamDataType => ({ id: name, name });

/** The data sets that the app can show, by name. */
export const listDataSets = (endpoints: readonly EndpointInformation[]): UpstreamDataSet[] =>
  endpoints
    .filter(({ dataType }) => SUPPORTED_DATA_TYPES.includes(dataType))
    .map(({ id, graphQlEndpoint, name, description, dataType }) => ({
      id: filterDataSetEndpointId(id),
      entryPoint: graphQlEndpoint,
      name,
      description,
      dataTypeName: dataType,
    }))
    .sort((one, other) => one.name.localeCompare(other.name));

const filterShape = record<{ dataType?: string }>({ dataType: text });

function readDataSetId({ filter = '' }: UpstreamSavedQuery) {
  try {
    const id = filterShape.read(JSON.parse(filter))?.dataType;
    return id && filterDataSetEndpointId(id);
  } catch {
    return undefined;
  }
}

/** The data type and the data set of a saved query; undefined if it contains none that is known. */
export function findQueryTarget(
  savedQuery: UpstreamSavedQuery,
  endpoints: readonly EndpointInformation[],
): UpstreamQueryData {
  const id = readDataSetId(savedQuery);
  const endpoint = endpoints.find((one) => filterDataSetEndpointId(one.id) === id);
  return {
    dataType: endpoint && toDataType(endpoint.dataType),
    dataSet: listDataSets(endpoints).find(
      (one) => one.id === id && one.dataTypeName === endpoint?.dataType,
    ),
  };
}
