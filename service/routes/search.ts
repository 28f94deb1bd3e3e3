import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { describeForwardCurve, listForwardCurves } from '../data/forwardCurves';
import { type QueryFacets, readChosenFacets } from '../data/search/chosenFacets';
import type { Entry } from '../data/search/entry';
import { makeFacets } from '../data/search/facets';
import { searchEntries } from '../data/search/searchEntries';
import { timeSeries } from '../data/series/catalogue';
import { cutPage, type PageRequest } from '../paging';
import { pickMembers } from '../pickMembers';
import type { Service } from '../service';

/** Charts write "name", the search writes "Name". */
type FacetQuery = {
  Querystring: { Query?: string; Name?: string; name?: string; AppendWildcard?: string };
};

type CurveSearch = PageRequest & {
  query?: string;
  appendAstericks?: boolean;
  priceAssessments?: { facets?: QueryFacets; metadata?: string };
};
type SeriesSearch = PageRequest & { facets?: { key: string; values: string[] }[] };

/** A facet without values is left out. The last word is only unfinished if the request says so. */
const countFacets = (
  entries: readonly Entry[],
  { Query, Name, name, AppendWildcard }: FacetQuery['Querystring'],
) =>
  makeFacets(
    searchEntries(entries, { query: Query, isTyping: AppendWildcard === 'true', fields: {} }),
    { names: (Name ?? name ?? '').split(','), hasHierarchy: false },
  ).filter(({ Values }) => Values.length > 0);

const enhancedPages = ['News & Insights', 'Market Commentary', 'Spotlights', 'All Reports'];

/**
 * The search for everything except prices and articles, and the facets of all content but articles.
 */
export function registerSearch(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1`;
  const seriesPath = basePrefixes.analyticsTimeSeriesApiUrl;
  const getCurves = () => listForwardCurves(library.priceDesk.prices);

  server.get<FacetQuery>(`${path}/search/facets`, async ({ query }) =>
    countFacets(library.priceDesk.prices, query),
  );

  server.get<FacetQuery>(`${path}/search/facetsForwardCurve`, async ({ query }) =>
    countFacets(getCurves(), query),
  );

  server.post<{ Body: CurveSearch }>(`${path}/symbol/searchforwardcurve`, async ({ body }) => {
    const { facets, metadata } = body.priceAssessments ?? {};
    const fields = readChosenFacets(facets);
    const { query, appendAstericks: isTyping } = body;
    const found = searchEntries(getCurves(), { query, isTyping, fields });
    const { Items, ...page } = cutPage(found, body);
    return {
      ...page,
      Items: Items.map((curve) =>
        pickMembers(describeForwardCurve(curve), metadata, ['Id', 'Curve_Code']),
      ),
    };
  });

  server.post<{ Body: SeriesSearch }>(`${seriesPath}/v1/timeseries/search`, async ({ body }) => {
    const { Description, ...fields } = Object.fromEntries(
      (body.facets ?? []).map(({ key, values }) => [key, values]),
    );
    const page = cutPage(searchEntries(timeSeries, { query: Description?.[0], fields }), body);
    return {
      metadata: { page: page.Page, count: page.TotalRecordCount, pageSize: page.PageSize },
      results: page.Items.map(({ item }) => item),
    };
  });

  server.get(`${basePrefixes.Tavrin}/heards/v1/filter/topSearch`, async () =>
    enhancedPages.map((Name) => ({ Name })),
  );

  const findReports = (isWanted: (report: { name: string; code: string }) => boolean) =>
    [...new Set(library.reports.map(({ publication }) => publication))]
      .filter(isWanted)
      .map(({ name, code }) => ({ name, packageShortCode: code, language: 'English' }));

  server.post<{ Body: { ReportNames?: string[] } }>(
    `${basePrefixes.Tavrin}/news/v1/search/packageshortcodes`,
    async ({ body }) => findReports(({ name }) => body.ReportNames?.includes(name) ?? false),
  );

  server.post<{ Body: { PackageShortCode?: string }[] }>(
    `${basePrefixes.Tavrin}/news/v1/search/reportnames`,
    { config: { body: 'list' } },
    async ({ body }) =>
      findReports(({ code }) => body.some((one) => one.PackageShortCode === code)),
  );
}
