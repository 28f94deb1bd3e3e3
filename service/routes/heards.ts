import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { describeHeard } from '../data/heards/describeHeard';
import { markets } from '../data/markets/markets';
import { searchEntries } from '../data/search/searchEntries';
import { commodityTree, geographyTree, listTreeNames, toNodes, withAllAbove } from '../data/trees';
import { cutPage } from '../paging';
import type { Service } from '../service';

type HeardsSearch = {
  Page?: number;
  PageSize?: number;
  FromDate?: string;
  ToDate?: string;
  query?: string;
  excludeStructuredHeards?: boolean;
  /** Names separated by commas. */
  Commodity?: string;
  Region?: string;
};

const MOST_PAGES = 50;

const split = (names = '') => names.split(',').filter(Boolean);

/** The search for heards, and what they can be filtered by. */
export function registerHeards(server: FastifyInstance, { library }: Service) {
  const { Tavrin } = basePrefixes;

  server.post<{ Body: HeardsSearch }>(`${Tavrin}/heards/v1/search/heards`, async ({ body }) => {
    const found = searchEntries(library.heardDesk.heards, {
      fromDate: body.FromDate,
      toDate: body.ToDate,
      query: body.query,
      fields: { commodity: split(body.Commodity), geography: split(body.Region) },
    }).filter(({ isStructured }) => !(isStructured && body.excludeStructuredHeards));
    const { Page, TotalPages, Items } = cutPage(found, {
      page: body.Page,
      pageSize: body.PageSize,
    });
    return { Page, Total: TotalPages, Items: Items.map(describeHeard) };
  });

  // The app adds "Global" itself.
  server.get(`${Tavrin}/news/v1/filters/regions`, async () =>
    toNodes(geographyTree).filter(({ Name }) => Name !== 'Global'),
  );

  server.get<{ Querystring: { query?: string } }>(
    `${Tavrin}/search/v1/search/pages`,
    async ({ query: { query = '' } }) => {
      const pages = [
        ...library.heardDesk.heards.map(describeHeard),
        ...library.newsroom.articles.map(({ item }) => item),
      ].flatMap(({ ServiceLine, PageNumber }) =>
        PageNumber.map((number, place) => `${ServiceLine[place]}${number}`),
      );
      const sought = query.trim().toUpperCase();
      return [...new Set(pages)]
        .filter((page) => page.includes(sought))
        .slice(0, MOST_PAGES)
        .sort();
    },
  );

  // Subscriptions to heards need flat lists of names; other content gets trees.
  const entitled = `${Tavrin}/news/v1/newsAndInsights`;
  type ByKind = { Querystring: { dataTypes?: string } };

  server.post<{ Body: { commodities?: string[]; dataTypes?: string[] } }>(
    `${entitled}/commodities/rolldown`,
    async ({ body: { commodities = [], dataTypes = [] } }) =>
      dataTypes.includes('Heards')
        ? listTreeNames(commodityTree).filter((name) =>
            commodities.some((above) => withAllAbove(commodityTree, [name]).has(above)),
          )
        : toNodes(commodityTree).filter(({ Name }) => commodities.includes(Name)),
  );
  server.get<ByKind>(`${entitled}/geographies/entitled`, async ({ query }) =>
    query.dataTypes === 'Heards' ? listTreeNames(geographyTree) : toNodes(geographyTree),
  );
  server.get<ByKind>(`${entitled}/servicelines/entitled`, async ({ query }) =>
    markets.map(({ serviceLine: Name }) => (query.dataTypes === 'Heards' ? Name : { Name })),
  );
}
