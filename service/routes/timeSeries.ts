import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { makeFacets } from '../data/search/facets';
import { searchEntries } from '../data/search/searchEntries';
import { listVintages } from '../data/series/calendar';
import { findSeries, timeSeries } from '../data/series/catalogue';
import { groupSeries } from '../data/series/groups';
import { parseSeriesQuery } from '../data/series/query';
import {
  getAsOfDate,
  getGrowthRate,
  listIssues,
  type Reading,
  readPage,
} from '../data/series/readValues';
import { weeklySymbols } from '../data/series/seeds/weeklyPetroleum';
import { type TimeSeries, toFacetName } from '../data/series/timeSeries';
import { cutPage, type PageRequest } from '../paging';

type SearchBody = { query?: string; groupBy?: string };

type DataBody = SearchBody & {
  page?: number;
  pagesize?: number;
  From?: string;
  To?: string;
  requireCAGR?: boolean;
} & Partial<
    Record<
      | 'PointInTime'
      | 'pointInTime'
      | 'DataFilter'
      | 'dataFilter'
      | 'status'
      | 'targetUOM'
      | 'targetCurrency'
      | 'Aggregate'
      | 'AggregateFrequency'
      | 'AggregateFunction'
      | 'AggregateView',
      string
    >
  >;

type HistoryBody = { symbols?: string[]; page?: number; fromDate?: string; toDate?: string };

const HISTORY_PAGE_SIZE = 5000;

/** Requests may spell facets in any case; answers use the proper names. */
const facetNames = new Map(
  ['PointInTime', 'ReferenceYear', 'ProductionTypeName', 'DataType', 'UOM']
    .concat(timeSeries.flatMap((series) => series.facetNames))
    .map((name) => [name.toLowerCase(), name]),
);

const readValue = (filter: string, field: string) =>
  new RegExp(`${field} *: *"([^"]*)"`, 'i').exec(filter)?.[1];

function toReading(body: DataBody, dataFilter: string): Reading {
  const vintage = body.PointInTime || body.pointInTime;
  return {
    from: body.From,
    to: body.To,
    vintage: listVintages().find((day) => day === vintage),
    referenceYear: readValue(dataFilter, 'referenceYear'),
    isCurrent: body.status === 'current',
    uom: body.targetUOM,
    currency: body.targetCurrency,
    frequency: body.AggregateFrequency || body.Aggregate,
    aggregate: body.AggregateFunction,
    view: body.AggregateView || undefined,
  };
}

const grouped = (series: TimeSeries[], groupBy?: string) =>
  groupBy ? groupSeries(series, groupBy) : series;

/** The result of a search for weekly petroleum symbols; undefined for any other search. */
export function searchWeeklySymbols({ query = '', ...paging }: PageRequest & SearchBody) {
  if (!query.startsWith('Code IN ("EIA')) return undefined;
  const { Items, ...page } = cutPage(weeklySymbols.filter(parseSeriesQuery(query)), paging);
  return {
    ...page,
    Total: page.TotalPages,
    Items: Items.map(({ item }) => ({
      Symbol: item.key,
      Description: item.shortDescription,
      UOM: item.uom,
      Commodity: item.metadata.commodity,
      Delivery_Region: item.geography[0],
    })),
  };
}

/** The analysts' series: their facets, their metadata and their values. */
export function registerTimeSeries(server: FastifyInstance) {
  const base = basePrefixes.analyticsTimeSeriesApiUrl;

  server.get<{ Querystring: { Query?: string; Name?: string; name?: string } }>(
    `${base}/v2/timeseries/facet`,
    async ({ query: { Query = '', Name, name } }) => {
      // Templates and charts send a query for a data set, the search sends words.
      const found = Query.startsWith('sector:')
        ? findSeries(Query)
        : searchEntries(timeSeries, { query: Query, fields: {} });
      const names = (Name ?? name ?? '')
        .split(',')
        .map((asked) => facetNames.get(asked.toLowerCase()) ?? toFacetName(asked));
      return makeFacets(found, { names, hasHierarchy: false }).filter(
        ({ Values }) => Values.length > 0,
      );
    },
  );

  server.get<{ Querystring: { Query?: string } }>(
    `${base}/v3/timeseries/facetfields`,
    async ({ query: { Query = '' } }) => {
      const own = findSeries(Query).flatMap((series) => [
        ...series.facetNames,
        ...(series.item.currency ? ['Currency'] : []),
      ]);
      return {
        FacetFields: [...new Set(['Sector', 'Provider', 'UOM', ...own])].map((Name) => ({
          Name,
          Description: Name.replace(/(?<=[a-z])(?=[A-Z])/g, ' ').replace(/ Name\b/, ''),
          IsFilterable: true,
          isHidden: false,
        })),
      };
    },
  );

  server.post<{ Body: SearchBody }>(`${base}/v3/timeseries/search`, async ({ body }) => ({
    results: grouped(findSeries(body.query ?? ''), body.groupBy).map(({ item }) => item),
  }));

  server.post<{ Body: DataBody }>(`${base}/v3/timeseries/data`, async ({ body }) => {
    const dataFilter = body.DataFilter ?? body.dataFilter ?? '';
    const series = findSeries(body.query ?? '').filter(parseSeriesQuery(dataFilter));
    const reading = toReading(body, dataFilter);
    const paging = { page: body.page, pageSize: body.pagesize ?? 1000 };
    const shown = body.groupBy ? groupSeries(series, body.groupBy) : listIssues(series, reading);
    const page = readPage(shown, reading, paging);
    return {
      results: page.rows.map(({ series: one, points }) => ({
        key: one.item.key,
        asOfDate: getAsOfDate({ ...reading, vintage: one.issue ?? reading.vintage }),
        lastModifiedDate: `${listVintages()[0]}T14:30:00`,
        dynamicKey: one.issue ? { AsOf: getAsOfDate({ vintage: one.issue }) } : {},
        formula: body.requireCAGR
          ? [{ title: 'CAGR (%)', value: getGrowthRate(one, reading) }]
          : [],
        data: points.map(({ date, value }) => ({ date, value: Number.isNaN(value) ? '' : value })),
      })),
      facets: [],
      metadata: {
        count: page.TotalRecordCount,
        pageSize: page.PageSize,
        totalPages: page.TotalPages,
        page: page.Page,
      },
    };
  });

  server.post<{ Body: HistoryBody }>(
    `${basePrefixes.Tavrin}/search/v2/symbol/history`,
    async ({ body: { symbols = [], page, fromDate, toDate } }) => {
      const { rows, TotalPages, TotalRecordCount, PageSize } = readPage(
        weeklySymbols.filter(({ item }) => symbols.includes(item.key)),
        { from: fromDate, to: toDate },
        { page, pageSize: HISTORY_PAGE_SIZE },
      );
      return {
        Results: rows.map(({ series, points }) => ({
          Symbol: series.item.key,
          Data: points.map(({ date, value }) => ({ AssessDate: date, Value: value })),
        })),
        Metadata: { TotalPages, Count: TotalRecordCount, PageSize },
      };
    },
  );
}
