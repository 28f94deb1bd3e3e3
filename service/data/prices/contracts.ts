import { DAY } from '../durations';
import { createRandom } from '../random';
import type { Assessment, Price } from './createPrices';

/** A month of delivery, counted in months since January of the year 0. */
export type DeliveryMonth = number;

/** The number of delivery months traded on any day, beginning with the next. */
const TRADED_MONTHS = 36;

const MONTH_LETTERS = 'FGHJKMNQUVXZ';

type CurveShape = {
  /** What delivery a year later adds to the price, as a share; below 0 in backwardation. */
  carry: number;
  /** How much dearer than the year's average its dearest month is. */
  season?: number;
  /** That month, from 0. */
  peak?: number;
};

const winter = { peak: 0.3 };

/** By name or sector; the first match wins. */
const shapes: [RegExp, CurveShape][] = [
  [/Henry Hub/, { carry: 0.07, season: 0.15, ...winter }],
  [/Gasoline/, { carry: -0.05, season: 0.055, peak: 5 }],
  [/Gas$/, { carry: -0.09, season: 0.1, ...winter }],
  [/LNG$/, { carry: -0.08, season: 0.085, ...winter }],
  [/Power$/, { carry: -0.07, season: 0.16, ...winter }],
  [/Refined Products$/, { carry: -0.05, season: 0.012, peak: 11 }],
  [/Crude Oil$/, { carry: -0.06 }],
  [/Agriculture$/, { carry: 0.04, season: 0.03, peak: 4 }],
  [/Metals$|Steel$/, { carry: 0.035 }],
];

const getShape = ({ name, market }: Price): CurveShape =>
  shapes.find(([pattern]) => pattern.test(`${name} ${market.sector}`))?.[1] ?? { carry: -0.02 };

const { cos, exp, log, PI, sin } = Math;

function getMonthOf(day: number): DeliveryMonth {
  const date = new Date(day);
  return 12 * date.getUTCFullYear() + date.getUTCMonth();
}

export const getFirstDay = (month: DeliveryMonth) => Date.UTC(Math.floor(month / 12), month % 12);

export const listTradedMonths = (day: number): DeliveryMonth[] =>
  Array.from({ length: TRADED_MONTHS }, (_, index) => getMonthOf(day) + 1 + index);

/** Power is traded by the month for a year, and further ahead by the quarter. */
export const listContractMonths = ({ market }: Price, day: number): DeliveryMonth[] =>
  listTradedMonths(day).filter(
    (month, index) => index < 12 || month % 3 === 0 || !market.sector.endsWith('Power'),
  );

/** The lowest prompt price that later months follow, as a share of the usual price. */
const LOWEST = 0.25;

/** Makes the price of a later month from the prompt price of the same day. */
export function createPricer(price: Price) {
  const { carry, season = 0, peak = 0 } = getShape(price);
  const phase = 2 * PI * createRandom(`curve ${price.symbol}`).next();
  const getSeason = (month: number) => season * cos(((month - peak) * PI) / 6);

  return ({ day, value }: Assessment, month: DeliveryMonth) => {
    const days = day / DAY;
    const years = (getFirstDay(month) + 14 * DAY - day) / (365 * DAY);
    // A glut that makes a prompt price very low or negative is soon over.
    const steady = Math.max(value, LOWEST * price.level);
    const glut = (value - steady) * exp(-years / 0.25);
    // Traders expect an unusual prompt price to return to normal, so later months follow it only by
    // half.
    const excess = 0.5 * log(steady / price.level) * (1 - exp(-years / 0.8));
    const slope = carry + 0.025 * sin(days / 47 + phase) + 0.004 * sin(days / 2.3 + phase);
    // The season of the prompt month is already part of the prompt price.
    const seasonal = getSeason(month) - getSeason(month - 12 * years) * exp(-years / 0.6);
    const distance = 2 * slope * (1 - exp(-years / 2)) - excess + seasonal;
    return +(steady * exp(distance) + glut).toFixed(price.decimals);
  };
}

const monthName = new Intl.DateTimeFormat('en-US', {
  month: 'short',
  year: 'numeric',
  timeZone: 'UTC',
});

/** "PCA123F27" is Dated Brent for January 2027. */
export const nameContract = ({ symbol, name }: Price, month: DeliveryMonth) => ({
  symbol: `${symbol}${MONTH_LETTERS[month % 12]}${String(Math.floor(month / 12)).slice(2)}`,
  name: `${name.replace(/ (day|month)-ahead/, '')} ${monthName.format(getFirstDay(month))}`,
});

type Desk = {
  find: (code: string) => Price | undefined;
  getHistory: (price: Price) => readonly Assessment[];
};

/** A month of a benchmark as a price of its own, with the days on which it was traded. */
export function findContract(code: string, { find, getHistory }: Desk): Price | undefined {
  const [, benchmark = '', letter = '', year] = /^(.+)([A-Z])(\d\d)$/.exec(code) ?? [];
  const price = find(benchmark);
  if (!price?.isBenchmark || !MONTH_LETTERS.includes(letter)) return undefined;

  const month = 12 * (2000 + Number(year)) + MONTH_LETTERS.indexOf(letter);
  const getValue = createPricer(price);
  const history = getHistory(price)
    .filter(({ day }) => day >= getFirstDay(month - TRADED_MONTHS) && day < getFirstDay(month))
    .map(({ trades, ...prompt }) => {
      const toMonth = (value: number) => getValue({ ...prompt, value }, month);
      return {
        ...prompt,
        value: toMonth(prompt.value),
        trades: trades && {
          open: toMonth(trades.open),
          high: toMonth(trades.high),
          low: toMonth(trades.low),
        },
      };
    });
  if (history.length === 0) return undefined;
  return {
    ...price,
    ...nameContract(price, month),
    isBenchmark: false,
    isUnlisted: true,
    values: (field) => (field.toLowerCase() === 'code' ? [code] : price.values(field)),
    history,
  };
}
