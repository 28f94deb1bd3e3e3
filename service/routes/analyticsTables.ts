import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import {
  type AnalyticsTable,
  analyticsTables,
  listRows,
  type TableRow,
} from '../data/analyticsTables';
import { cutPage } from '../paging';

type TableQuery = { page?: string; pageSize?: string; filter?: string; groupBy?: string };

const condition = /(\w+) (>=|<=|=|IN) \(?((?:"[^"]*",?)+)/g;

const getCell = (row: TableRow, name: string) =>
  String(Object.entries(row).find(([field]) => field.toLowerCase() === name.toLowerCase())?.[1]);

/** The rows that meet a filter such as `endDate >= "2024-01-01" and country IN ("A","B")`. */
function findRows(rows: TableRow[], filter: string) {
  const tests = [...filter.matchAll(condition)].map(([, field = '', operator, quoted = '']) => {
    const values = [...quoted.matchAll(/"([^"]*)"/g)].map(([, value = '']) => value);
    return (row: TableRow) => {
      const cell = getCell(row, field);
      return values.some((value) => {
        if (operator !== '>=' && operator !== '<=') return cell === value;
        // An end that is not known yet is neither before nor after a day.
        return cell !== '' && (operator === '>=' ? cell >= value : cell <= value);
      });
    };
  });
  return rows.filter((row) => tests.every((test) => test(row)));
}

const describe = ({ path, columns, facets, ...table }: AnalyticsTable) => ({
  sector: table.sector,
  dataType: table.dataType,
  dataUrl: path,
  metadataUrl: `${path}/metadata`,
  pageSize: 1000,
  additionalFilterParams: table.additionalFilterParams,
  facetFields: facets.map((Name) => ({ Name, Description: columns[Name], IsFilterable: true })),
  dataFields: Object.entries(columns).map(([field, headerName], index) => ({
    field,
    headerName,
    isDate: /date/i.test(field),
    rowGroup: index === 0,
  })),
});

/** The data sets that are not time series: their names, fields and rows. */
export function registerAnalyticsTables(server: FastifyInstance) {
  server.get(
    `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/nonTimeSeries`,
    async () => ({ results: analyticsTables.map((table) => ({ payload: describe(table) })) }),
  );

  for (const table of analyticsTables) {
    const path = `${basePrefixes.analyticsApiUrl}${table.path}`;
    server.get(`${path}/metadata`, async () =>
      Object.keys(table.columns).map((field) => ({ field })),
    );
    server.get<{ Querystring: TableQuery }>(path, async ({ query }) => {
      const { filter = '', groupBy, page = '1', pageSize = '1000' } = query;
      const rows = findRows(listRows(table), filter);
      if (groupBy) {
        const values = new Set(rows.map((row) => getCell(row, groupBy)));
        return { aggResultValue: [...values].map((value) => ({ [groupBy]: value })) };
      }
      const cut = cutPage(rows, { page: Number(page), pageSize: Number(pageSize) });
      return { metadata: { totalPages: cut.TotalPages, count: rows.length }, results: cut.Items };
    });
  }
}
