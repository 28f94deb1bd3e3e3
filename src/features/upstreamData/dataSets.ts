import { record, text } from '@/utils/shape';

import { SUPPORTED_DATA_TYPES } from './tables';
import type {
  EndpointInformation,
  UpstreamDataSet,
  UpstreamDataType,
  UpstreamQueryData,
  UpstreamSavedQuery,
} from './types';

const REGION = /(EU|US)$/;
const filterDataSetEndpointId = (id: string) => id.replace(REGION, '');

/** The endpoint with this id, or the same data set of another region. */
const findEndpoint = (endpoints: readonly EndpointInformation[], wanted = '') =>
  endpoints.find(({ id }) => id === wanted) ??
  endpoints.find(({ id }) => filterDataSetEndpointId(id) === filterDataSetEndpointId(wanted));

export const toDataType = (name: string): UpstreamDataType => ({ id: name, name });

/** The data sets that the app can show, by name; those of one name have their region beside it. */
export function listDataSets(endpoints: readonly EndpointInformation[]): UpstreamDataSet[] {
  const shown = endpoints.filter(({ dataType }) => SUPPORTED_DATA_TYPES.includes(dataType));
  const identify = ({ id, name }: EndpointInformation) => {
    const [region] = REGION.exec(id) ?? [];
    const hasNamesake = shown.some((other) => other.name === name && other.id !== id);
    return region && hasNamesake
      ? { id, name: `${name} (${region})` }
      : { id: filterDataSetEndpointId(id), name };
  };
  return shown
    .map((endpoint) => ({
      ...identify(endpoint),
      entryPoint: endpoint.graphQlEndpoint,
      kind: endpoint.name,
      description: endpoint.description,
      dataTypeName: endpoint.dataType,
    }))
    .sort((one, other) => one.name.localeCompare(other.name));
}

const filterShape = record<{ dataType?: string }>({ dataType: text });

function readDataSetId({ filter = '' }: UpstreamSavedQuery) {
  try {
    return filterShape.read(JSON.parse(filter))?.dataType;
  } catch {
    return undefined;
  }
}

export function findDataSet(endpoints: readonly EndpointInformation[], id: string | undefined) {
  const endpoint = findEndpoint(endpoints, id);
  return listDataSets(endpoints).find((one) => one.entryPoint === endpoint?.graphQlEndpoint);
}

/** The data type and the data set of a saved query; undefined if it contains none that is known. */
export function findQueryTarget(
  savedQuery: UpstreamSavedQuery,
  endpoints: readonly EndpointInformation[],
): UpstreamQueryData {
  const id = readDataSetId(savedQuery);
  const endpoint = findEndpoint(endpoints, id);
  return {
    dataType: endpoint && toDataType(endpoint.dataType),
    dataSet: findDataSet(endpoints, id),
  };
}
