import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { DAY } from '../data/durations';
import { describeForwardCurve, type ForwardCurve, listForwardCurves } from '../data/forwardCurves';
import { isWeekend } from '../data/prices/calendar';
import {
  createPricer,
  getFirstDay,
  listContractMonths,
  listTradedMonths,
  nameContract,
} from '../data/prices/contracts';
import { searchWhileTyping } from '../data/search/searchEntries';
import { Refusal, type Service } from '../service';

type ByCurve = { Querystring: { curvecode?: string; year?: string; month?: string } };

const writeDay = (day: number) => new Date(day).toISOString().slice(0, 19);

function describe(curve: ForwardCurve) {
  const { Description, CurrencyAndUOM, Commodity, Delivery_Region } = describeForwardCurve(curve);
  return {
    name: curve.code,
    description: Description,
    unit: CurrencyAndUOM,
    decimals: curve.price.decimals,
    market_data_category: curve.price.market.sector,
    delivery_region: Delivery_Region,
    commodity: Commodity,
  };
}

/** The forward curves of the benchmarks, on every day on which those were assessed. */
export function registerCurves(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1/advancedcharting`;
  const getCurves = () => listForwardCurves(library.priceDesk.prices);
  const findCurve = (code?: string) => getCurves().find((curve) => curve.code === code);
  const getSessions = (curve?: ForwardCurve) =>
    curve ? library.priceDesk.getHistory(curve.price).filter(({ day }) => !isWeekend(day)) : [];

  /**
   * Reads "ABC" as the latest assessment, and "ABC_3/07/2025" as that of a day. Holidays have no
   * contracts.
   */
  function assess(key: string) {
    const [code, date] = key.split('_');
    const curve = findCurve(code);
    if (!curve) return [];
    const sessions = getSessions(curve);
    const wanted = date === undefined ? sessions.at(-1)?.day : Date.parse(`${date} UTC`);
    if (!wanted) return [];
    const session = sessions.find(({ day }) => day === wanted);
    const getValue = createPricer(curve.price);
    const contracts = session
      ? listContractMonths(curve.price, wanted).map((month) => ({
          ...nameContract(curve.price, month),
          month: getFirstDay(month) / DAY,
          value: getValue(session, month),
        }))
      : [];
    return { key, symbol: describe(curve), day: wanted / DAY, contracts };
  }

  server.get<{ Querystring: { query?: string } }>(
    `${path}/curves`,
    async ({ query: { query } }) => ({
      results: searchWhileTyping(getCurves(), { query, fields: {} }).map(describe),
    }),
  );

  server.post<{ Body: { keys?: string[] } }>(`${path}/curvedata`, async ({ body }) => ({
    results: (body.keys ?? []).flatMap(assess),
  }));

  server.get<ByCurve>(`${path}/curvecodeassessdate`, async ({ query }) => {
    const latest = getSessions(findCurve(query.curvecode)).at(-1);
    return latest ? { LatestAssessDate: writeDay(latest.day) } : '';
  });

  server.get<ByCurve>(`${path}/curvecodeholidays`, async ({ query }) => {
    const first = Date.parse(`1 ${query.month} ${query.year} UTC`);
    if (Number.isNaN(first)) throw new Refusal(400, 'A month and a year are needed');
    const open = getSessions(findCurve(query.curvecode)).map(({ day }) => day);
    const month = new Date(first).getUTCMonth();
    return {
      HolidayDates: Array.from({ length: 31 }, (_, index) => first + index * DAY)
        .filter((day) => new Date(day).getUTCMonth() === month && day < (open.at(-1) ?? 0))
        .filter((day) => !isWeekend(day) && !open.includes(day))
        .map(writeDay),
    };
  });

  server.get(`${path}/defaultcurvecode`, async () => ({
    Items: getCurves()
      .slice(0, 1)
      .map(({ code }) => ({ Symbol: code })),
  }));

  server.get(`${path}/defaultcontract`, async () => {
    const [curve] = getCurves();
    const [front] = listTradedMonths(getSessions(curve).at(-1)?.day ?? 0);
    return curve && front ? [{ symbol: nameContract(curve.price, front).symbol }] : [];
  });
}
