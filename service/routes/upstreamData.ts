import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { type DataSet, dataSets, listFields, makeCell } from '../data/upstream/dataSets';
import { Refusal } from '../service';

type GraphQlRequest = {
  Params: { id: string };
  Body: { query?: string; variables?: { offset?: number; first?: number } };
};

const TOTAL = '_aggregation_total_count';
/** No request gets more rows than this. */
const MAX_ROWS = 100;

const describeSchema = (dataSet: DataSet) => ({
  __type: {
    fields: listFields(dataSet).map(({ name, label, table }) => ({
      name,
      description: label,
      label,
      category: dataSet.name,
      subcategory: table.name,
      columniri: null,
      mapsupported: false,
      documentssupported: false,
      type: { name: 'String', kind: 'SCALAR' },
    })),
  },
});

function selectRows(dataSet: DataSet, { query = '', variables = {} }: GraphQlRequest['Body']) {
  const names = /queryInput\([^)]*\)\s*\{([^}]*)\}/.exec(query)?.[1]?.match(/\w+/g) ?? [];
  const fields = new Map(listFields(dataSet).map((field) => [field.name, field]));
  const table = fields.get(names[0] ?? '')?.table;
  if (!table || names.some((name) => name !== TOTAL && fields.get(name)?.table !== table)) {
    return { errors: [{ message: 'Select the fields of one table' }] };
  }

  const { offset = 0, first = MAX_ROWS } = variables;
  const length = Math.max(0, Math.min(first, MAX_ROWS, table.rows - offset));
  const queryInput = Array.from({ length }, (_, index) =>
    Object.fromEntries(
      names.map((name) => {
        const field = fields.get(name);
        return [name, field ? makeCell(dataSet, field, offset + index) : table.rows];
      }),
    ),
  );
  return { data: { queryInput } };
}

/** The upstream data sets. Each has an endpoint that answers the two GraphQL queries of the app. */
export function registerUpstreamData(server: FastifyInstance) {
  const base = basePrefixes.analyticsApiUrl;

  server.get(`${base}/ql-da-discovery-api/api/da-api/endpoint-information/all`, async (request) =>
    dataSets.map(({ id, name, region }) => ({
      id,
      name,
      description: `${name} data, ${region}`,
      dataType: 'Upstream',
      graphQlEndpoint: `${request.protocol}://${request.host}${base}/graphql/${id}`,
    })),
  );

  server.post<GraphQlRequest>(`${base}/graphql/:id`, async ({ params, body }) => {
    const dataSet = dataSets.find(({ id }) => id === params.id);
    if (!dataSet) throw new Refusal(404, `There is no data set ${params.id}`);
    return body.query?.includes('__type')
      ? { data: describeSchema(dataSet) }
      : selectRows(dataSet, body);
  });
}
