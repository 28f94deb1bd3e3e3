import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { describeForwardCurve, listForwardCurves } from '../data/forwardCurves';
import { searchEntries } from '../data/search/searchEntries';
import { type TimeSeries, timeSeries } from '../data/timeSeries';
import { cutPage, type PageRequest } from '../paging';
import type { Service } from '../service';

const toFields = (descriptions: Record<string, string>) => ({
  FacetFields: Object.entries(descriptions).map(([Name, Description]) => ({
    Name,
    Description,
    IsFilterable: true,
    isHidden: false,
  })),
});

const condition = /(\w+)(?:: *("[^"]*"|.*?(?= and \w+[: ]|$))| IN \((.*?")\))/g;

/** The series of a query such as `provider: "P" and sector: "S" and Geography IN ("A","B")`. */
export function findSeries(query: string) {
  const conditions = [...query.matchAll(condition)].map(([, field = '', one, many]) => {
    const values = one ?? many ?? '';
    return [
      field,
      values.startsWith('"')
        ? [...values.matchAll(/"([^"]*)"/g)].map(([, value]) => value)
        : [values],
    ];
  });
  return searchEntries(timeSeries, { fields: Object.fromEntries(conditions) });
}

/** For each value of a field the series that have it, to be summed up. */
export function groupSeries(series: readonly TimeSeries[], field: string) {
  const valueOf = (one: TimeSeries) => [...one.values(field)].join();
  return [...new Set(series.map(valueOf))].filter(Boolean).map((groupByVal) => {
    const members = series.filter((one) => valueOf(one) === groupByVal).map(({ item }) => item);
    const mediumDescription = `${groupByVal}, total of ${members.length} series`;
    return {
      key: `${field}:${groupByVal}`,
      groupByVal,
      shortDescription: groupByVal,
      mediumDescription,
      members: members.map(({ key }) => key),
    };
  });
}

/** What the filters of the charts ask beside the facets. */
export function registerChartSearch(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1`;
  const seriesPath = `${basePrefixes.analyticsTimeSeriesApiUrl}/v3/timeseries`;

  server.get(`${seriesPath}/facetfields`, async () =>
    toFields({
      Sector: 'Sector',
      Provider: 'Provider',
      UOM: 'UOM',
      Commodity: 'Commodity',
      Measure: 'Measure',
      Geography: 'Geography',
    }),
  );

  server.post<{ Body: { query?: string; groupBy?: string } }>(
    `${seriesPath}/search`,
    async ({ body: { query = '', groupBy } }) => {
      const series = findSeries(query);
      return { results: groupBy ? groupSeries(series, groupBy) : series.map(({ item }) => item) };
    },
  );

  server.get(`${path}/search/fcFacetFields`, async () =>
    toFields({
      Commodity: 'Commodity',
      Currency: 'Currency',
      UOM: 'UOM',
      Delivery_Region: 'Delivery Region',
    }),
  );

  server.post<{ Body: PageRequest & { facets?: { key: string; values: string[] }[] } }>(
    `${path}/symbol/fcsearchresults`,
    async ({ body }) => {
      const fields = Object.fromEntries(
        (body.facets ?? []).map(({ key, values }) => [key, values]),
      );
      const page = cutPage(
        searchEntries(listForwardCurves(library.priceDesk.prices), { fields }),
        body,
      );
      return {
        metadata: { count: page.TotalRecordCount },
        results: page.Items.map(describeForwardCurve).map(({ Curve_Code, Description }) => ({
          key: Curve_Code,
          shortDescription: Description,
          mediumDescription: Description,
        })),
      };
    },
  );
}
