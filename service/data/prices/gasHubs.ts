import { DAY } from '../durations';
import { naturalGas } from '../markets/naturalGas';
import { priceBooks } from './catalogue';
import type { ListedPrice } from './listSymbols';

/** The hubs of North America: the stem of their codes, and their usual price. */
const hubs = [
  ['IGBBL', 'Henry Hub', 3.12],
  ['IGBDX', 'Chicago city-gates', 3.04],
  ['IGBEK', 'Algonquin city-gates', 4.41],
  ['IGBAD', 'Waha', 1.86],
  ['IGBAP', 'Houston Ship Channel', 2.78],
  ['IGBDL', 'SoCal Gas', 3.46],
  ['IGBCL', 'Opal', 2.69],
  ['IGBCO', 'Dawn, Ontario', 3.08],
] as const;

/** The series of every hub, with the last digits of their codes. */
export const hubSeries = {
  traded: { ending: '00', terms: 'trade date', isDatedByFlow: false },
  flowing: { ending: '21', terms: 'flow date', isDatedByFlow: true },
  bidweek: { ending: '03', terms: 'bidweek', isDatedByFlow: false },
};

export const getHubCodes = ({ ending }: { ending: string }) =>
  hubs.map(([stem]) => `${stem}${ending}`);

const [MONDAY, FRIDAY] = [1, 5];

const isWeekday = (day: number, weekday: number) => new Date(day).getUTCDay() === weekday;

/** Gas that is traded on a Friday flows until Monday. */
export const getLastFlowDay = (day: number) => day + (isWeekday(day, FRIDAY) ? 3 : 1) * DAY;

export const getTradeDay = (day: number) => day - (isWeekday(day, MONDAY) ? 3 : 1) * DAY;

/** The indexes of the page "Americas Gas". */
export function listGasHubs(): ListedPrice[] {
  const book = priceBooks[naturalGas.sector];
  if (!book) throw new Error('No gas is priced');
  return hubs.flatMap(([stem, hub, level]) =>
    Object.values(hubSeries).map(({ ending, terms, isDatedByFlow }) => ({
      symbol: `${stem}${ending}`,
      name: `${hub} ${terms}`,
      unit: '$/MMBtu',
      level,
      decimals: 3,
      market: naturalGas,
      book,
      goods: hub,
      commodity: naturalGas.commodity,
      region: hub.includes('Ontario') ? 'Canada' : 'United States',
      terms,
      desk: 'US',
      isBenchmark: false,
      historyCode: 'OK',
      isDatedByFlow,
      isUnlisted: true,
    })),
  );
}
