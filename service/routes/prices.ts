import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import type { Price } from '../data/prices/createPrices';
import { describePrice, describeProfile } from '../data/prices/describePrice';
import { writeRationale } from '../data/prices/writeRationale';
import { type QueryFacets, readChosenFacets } from '../data/search/chosenFacets';
import { searchEntries, searchWhileTyping } from '../data/search/searchEntries';
import { cutPage, type PageRequest } from '../paging';
import { pickMembers } from '../pickMembers';
import { Refusal, type Service } from '../service';
import { searchWeeklySymbols } from './timeSeries';

type SearchBody = PageRequest & {
  query?: string;
  /** Whether the last word of the query may be unfinished. Who does not say so gets whole words. */
  appendAstericks?: boolean;
  priceAssessments?: { facets?: QueryFacets; metadata?: string };
};

type HistoryQuery = {
  Symbol?: string;
  FromDate?: string;
  ToDate?: string;
};

/** Reads "20240612" as midnight UTC. Any other text sets no bound. */
function readDay(text = '', unbounded: number) {
  const [, year, month, day] = /^(\d{4})(\d\d)(\d\d)$/.exec(text) ?? [];
  return year ? Date.UTC(Number(year), Number(month) - 1, Number(day)) : unbounded;
}

/** The part before the first "_" is the symbol; the rest selects one of its values. */
const readCode = (code = '') => code.split('_', 1)[0] ?? '';

/** Prices that are asked for by their codes come by name, whatever the order of the codes. */
const sortByName = (prices: readonly Price[]) =>
  prices.toSorted((a, b) => a.name.localeCompare(b.name) || a.symbol.localeCompare(b.symbol));

/** Prices: their search, their profiles and their histories. */
export function registerPrices(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1`;
  const describe = (price: Price) => describePrice(price, library.priceDesk.getHistory(price));

  server.post<{ Body: SearchBody }>(`${path}/symbol/search`, async ({ body }) => {
    const { facets, metadata } = body.priceAssessments ?? {};
    const cutRow = <Row extends { Symbol: string }>(row: Row) =>
      pickMembers(row, metadata, ['Symbol']);
    const weekly = searchWeeklySymbols(body);
    if (weekly) return { ...weekly, Items: weekly.Items.map(cutRow) };
    const fields = readChosenFacets(facets);
    const { prices, allPrices, getContract } = library.priceDesk;
    const contracts = [...new Set(body.query?.split('"'))].flatMap(
      (code) => getContract(code) ?? [],
    );
    const { query, appendAstericks } = body;
    const hasCodes = query?.startsWith('Code IN (');
    const searched = hasCodes ? [...allPrices, ...contracts] : prices;
    const search = appendAstericks ? searchWhileTyping : searchEntries;
    const found = search(searched, { query, fields });
    const { Items, ...page } = cutPage(hasCodes ? sortByName(found) : found, body);
    return { ...page, Total: page.TotalPages, Items: Items.map(describe).map(cutRow) };
  });

  server.post<{ Body: { priceDates?: string[]; symbols?: string[] } }>(
    `${path}/symbol/closePrice`,
    async ({ body: { priceDates = [], symbols = [] } }) =>
      symbols.toSorted().flatMap((Code) => {
        const price = library.priceDesk.find(readCode(Code));
        if (!price) return [];
        const historyStatus = price.historyCode ?? 'OK';
        const history = historyStatus === 'OK' ? library.priceDesk.getHistory(price) : [];
        const closes = priceDates.map((date) => {
          const wanted = readDay(date, NaN);
          const close = history.findLast(({ day }) => day === wanted);
          return [`Price${date}`, close?.value.toFixed(price.decimals) ?? ''];
        });
        return { Code, historyStatus, ...Object.fromEntries(closes) };
      }),
  );

  server.post<{ Params: { code: string }; Body: { symbolMetadataFields?: string[] } }>(
    `${path}/symbol/:code/symbolPricing`,
    async ({ params, body }) => {
      const price = library.priceDesk.find(readCode(params.code));
      if (!price) throw new Refusal(404, `There is no symbol ${params.code}`);
      const isLong = Boolean(body?.symbolMetadataFields);
      return describeProfile(price, library.priceDesk.getHistory(price), { isLong });
    },
  );

  server.get<{ Querystring: { query?: string; pageSize?: string } }>(
    `${path}/symbol/autocomplete`,
    async ({ query: { query = '', pageSize } }) => {
      if (!query.trim()) return [];
      return searchWhileTyping(library.priceDesk.prices, { query, fields: {} })
        .slice(0, Number(pageSize ?? 10))
        .map(describe)
        .map(({ Symbol: Code, Description, Currency, UOM }) => ({
          Code,
          Description,
          Currency,
          UOM,
        }));
    },
  );

  server.get<{ Querystring: { Symbol?: string } }>(
    `${path}/search/rationale`,
    async ({ query: { Symbol } }) => {
      const price = library.priceDesk.find(readCode(Symbol));
      const history = price && library.priceDesk.getHistory(price);
      const article = history && writeRationale(price, history, library.archive);
      if (!article) return { Items: [] };
      const { Id, Headline, UpdatedDate, ContentType } = article.item;
      // A bookmark opens the rationale by its id later.
      library.newsroom.file(article);
      const [Lead, ...rest] = article.write().Body.split('\n');
      return { Items: [{ Id, Headline, UpdatedDate, ContentType, Lead, Body: rest.join('\n') }] };
    },
  );

  server.get<{ Querystring: HistoryQuery }>(
    `${path}/chart/highcharts`,
    async ({ query: { Symbol, FromDate, ToDate } }, reply) => {
      const price = library.priceDesk.find(readCode(Symbol));
      const code = price?.historyCode ?? 'OK';
      void reply.header('x-symbolhistory-response-code', code);
      if (!price || code !== 'OK') return [];
      const [from, to] = [readDay(FromDate, -Infinity), readDay(ToDate, Infinity)];
      return library.priceDesk
        .getHistory(price)
        .filter(({ day }) => day >= from && day <= to)
        .map(({ day, value }) => [day, value]);
    },
  );
}
