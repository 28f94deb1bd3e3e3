import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { callWithToken } from '@/services/http/callWithToken';
import { plainApiClient } from '@/services/http/plainApiClient';
import {
  anything,
  dictionary,
  isRecord,
  list,
  readAnswer,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';

import type { DataRow, EndpointInformation, SchemaField, UpstreamSavedQuery } from './types';

const endpointsShape = list(
  record<EndpointInformation>({
    id: required(text),
    graphQlEndpoint: required(text),
    name: required(text),
    description: text,
    dataType: required(text),
  }),
);

type SavedQuery = { id?: string; configKey: { name: string }; payload?: { filter?: string } };

const savedQueriesShape = record<{ results: SavedQuery[] }>({
  results: required(
    list(
      record<SavedQuery>({
        id: text,
        configKey: required(record<{ name: string }>({ name: required(text) })),
        payload: record<{ filter?: string }>({ filter: text }),
      }),
    ),
  ),
});

/** Names become part of a query's text, so anything that is not a plain name is refused. */
const fieldName: Shape<string> = {
  read: (value) => (typeof value === 'string' && /^[_a-z]\w*$/i.test(value) ? value : undefined),
};

type Schema = { fields: SchemaField[] };

const schemaShape = record<{ __type: Schema }>({
  __type: required(
    record<Schema>({
      fields: required(
        list(record<SchemaField>({ name: required(fieldName), label: text, subcategory: text })),
      ),
    }),
  ),
});

const rowsShape = record<{ queryInput: DataRow[] }>({
  queryInput: required(list(dictionary(anything))),
});

const getHeaders = () => ({ headers: { appkey: configService.getEnv().menuAppKey } });

export const upstreamApi = {
  async getEndpointsInformationApi() {
    const url = `${configService.getEnv().analyticsApiUrl}/ql-da-discovery-api/api/da-api/endpoint-information/all`;
    return readAnswer(endpointsShape, (await apiClient.get(url, getHeaders())).data);
  },

  async getSavedQueries(params: { page: number; pageSize: number }): Promise<UpstreamSavedQuery[]> {
    const url = `${configService.getEnv().TavrinMenu}/user-preferences/v1/configurations/queryPanelFilters`;
    const { data } = await apiClient.get(url, { ...getHeaders(), params });
    return readAnswer(savedQueriesShape, data).results.map(({ id, configKey, payload }) => ({
      id,
      name: configKey.name,
      filter: payload?.filter,
    }));
  },
};

const configQueryParams =
  '{__type(name:"Query"){fields{name description label category subcategory columniri mapsupported documentssupported type{name kind}}}}';

const getCountQueryParams = (names: readonly string[]) =>
  `query QueryInput($offset: Int, $first: Int, $filter: String, $order: String, $distinct: Boolean) {
  queryInput(offset: $offset, first: $first, filter: $filter, order: $order, distinct: $distinct) {
    ${names.join(',')}
  }
}`;

type RowsRequest = { offset: number; first: number; order: string; distinct: boolean };

/** The client for the GraphQL endpoint of one data set. It never repeats a request. */
export function createDataSetClient(url: string) {
  async function ask<Data>(shape: Shape<Data>, body: { query: string; variables?: object }) {
    const answer = await callWithToken((token) =>
      plainApiClient.post<unknown>(url, body, {
        headers: { Authorization: `Bearer ${token}`, appkey: 'realtime', 'X-Origin-App': false },
      }),
    );
    const { data, errors } = isRecord(answer.data) ? answer.data : { data: null, errors: null };
    if (Array.isArray(errors) && errors.length > 0) throw new Error('The query was refused');
    return readAnswer(shape, data);
  }

  return {
    getFields: async () => (await ask(schemaShape, { query: configQueryParams })).__type.fields,

    async getRows(names: readonly string[], request: RowsRequest) {
      const variables = { ...request, filter: '[]' };
      return (await ask(rowsShape, { query: getCountQueryParams(names), variables })).queryInput;
    },
  };
}

export type DataSetClient = ReturnType<typeof createDataSetClient>;
