import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { describeRow } from '../data/heards/describeHeard';
import { markets } from '../data/markets/markets';
import { growHierarchy, makeFacets } from '../data/search/facets';
import { searchEntries } from '../data/search/searchEntries';
import { cutPage } from '../paging';
import type { Service } from '../service';

type DataQuery = {
  filter?: string;
  q?: string;
  page?: string;
  pagesize?: string;
  'facet.field'?: string;
};

const clausePattern = /(\w+)(:|>=|<=| IN \()((?:"[^"]*",?)+)/g;

/** Reads `market:"M" AND geography IN ("a","b") AND updatedDate>="t" AND updatedDate<="t"`. */
function readFilter(filter: string) {
  const clauses = [...filter.matchAll(clausePattern)].map(([, field = '', sign, list = '']) => ({
    field,
    sign,
    values: [...list.matchAll(/"([^"]*)"/g)].map(([, value = '']) => value),
  }));
  const findBound = (wanted: string) => clauses.find(({ sign }) => sign === wanted)?.values[0];
  const lists = clauses.filter(({ field }) => field !== 'updatedDate');
  return {
    fromDate: findBound('>='),
    toDate: findBound('<='),
    fields: Object.fromEntries(lists.map(({ field, values }) => [field, values])),
  };
}

/** Heards as the rows of a table, market by market. */
export function registerStructuredHeards(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.structuredHeardsApiUrl}/v1`;

  server.get(`${path}/markets`, async () => ({
    results: markets
      .map(({ sector }) => sector)
      .sort()
      .map((market) => ({ market })),
  }));

  server.get<{ Querystring: DataQuery }>(`${path}/data`, async ({ query }) => {
    const found = searchEntries(
      library.heardDesk.heards.filter(({ isStructured }) => isStructured),
      { ...readFilter(query.filter ?? ''), query: query.q },
    );
    const names = query['facet.field']?.split(',');
    if (names) {
      const counts = makeFacets(found, { names, hasHierarchy: false }).map(({ Name, Values }) => ({
        [Name]: Object.fromEntries(Values.map(({ Value, Count }) => [Value, Count])),
      }));
      return { facets: { facet_counts: counts } };
    }
    const { Page, TotalRecordCount, Items } = cutPage(found, {
      page: Number(query.page) || 1,
      pageSize: Number(query.pagesize) || undefined,
    });
    // Despite its name, this figure counts records.
    return {
      results: Items.map(describeRow),
      metadata: { page: Page, total_pages: TotalRecordCount },
    };
  });

  server.post<{ Querystring: { field?: string }; Body: string[] }>(
    `${basePrefixes.Tavrin}/news/v1/filters/hierarchy`,
    { config: { body: 'list' } },
    async ({ query: { field = '' }, body }) => ({ Values: growHierarchy(field, body) }),
  );
}
