import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { createChartDesk } from '../data/charting/chartDesk';
import { currencyCodes, listUnits, unitCategories } from '../data/charting/conversion';
import { convert, fromPrice, fromTimeSeries } from '../data/charting/series';
import { DAY } from '../data/durations';
import { searchWhileTyping } from '../data/search/searchEntries';
import { findSeries, timeSeries } from '../data/series/catalogue';
import { Refusal, type Service } from '../service';
import { registerCalculations } from './calculations';
import { registerChartSearch } from './chartSearch';
import { registerCurves } from './curves';

/** `from` is in days since 1970. */
type HistoryQuery = { symbol?: string; currency?: string; uom?: string; from?: string };

const FOUND_SYMBOLS = 40;

/** The data of the interactive charts: histories, symbols, conversions. */
export function registerCharting(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1/advancedcharting`;
  const desk = createChartDesk(service);
  registerCalculations(server, service, desk);
  registerChartSearch(server, service);
  registerCurves(server, service);

  server.get<{ Querystring: HistoryQuery }>(`${path}/history`, async (request) => {
    const { symbol = '', from = '0', ...terms } = request.query;
    const series = desk.find(service.userOf(request), symbol);
    if (!series) throw new Refusal(404, `There is no symbol ${symbol}`);
    const converted = convert(series, terms);
    if (!converted) throw new Refusal(400, `${symbol} cannot be converted so`);
    const all = (converted.getHours ?? converted.getBars)();
    const bars = all.filter(({ day }) => day >= Number(from) * DAY);
    return {
      symbol: converted,
      bars: bars.map(({ day, prices, volume }) => [
        day / DAY,
        ...prices,
        ...(volume ? [volume] : []),
      ]),
    };
  });

  server.get<{ Querystring: { query?: string } }>(
    `${path}/symbols`,
    async ({ query: { query } }) => {
      const search = { query, fields: {} };
      const { priceDesk } = service.library;
      const prices = searchWhileTyping(priceDesk.prices, search).map((price) =>
        fromPrice(price, () => priceDesk.getHistory(price)),
      );
      return {
        results: [...prices, ...searchWhileTyping(timeSeries, search).map(fromTimeSeries)].slice(
          0,
          FOUND_SYMBOLS,
        ),
      };
    },
  );

  server.get(`${path}/config`, async () => ({
    currency_codes: currencyCodes,
    units: Object.fromEntries(
      Object.entries(unitCategories).map(([name, units]) => [
        name,
        Object.keys(units).map((id) => ({ id })),
      ]),
    ),
  }));

  server.post<{ Body: { symbols?: string[]; query?: string; isIntersect?: boolean } }>(
    `${path}/fxuominfo`,
    async (request) => {
      const { symbols = [], query, isIntersect = true } = request.body;
      const series = query
        ? findSeries(query).map(fromTimeSeries)
        : symbols.flatMap((key) => desk.find(service.userOf(request), key) ?? []);
      const [first] = series;
      return {
        unit_conversion_types: first ? listUnits(series, !isIntersect) : [],
        unit_id: first?.uom ?? 'N/A',
        currency_code: first?.currency ?? 'N/A',
      };
    },
  );

  // The service publishes no shared layouts.
  server.get(
    `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/advancedChartingLayout`,
    async () => ({ results: [] }),
  );
}
