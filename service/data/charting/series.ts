import { type Assessment, type Price, readUnit } from '../prices/createPrices';
import { getTrades } from '../prices/describePrice';
import { createRandom } from '../random';
import { readPoints } from '../series/readValues';
import type { Step } from '../series/calendar';
import type { TimeSeries } from '../series/timeSeries';
import { createFactor, type Terms } from './conversion';

/** `prices` are the close and, where there is a range, high, low and open. */
export type Bar = { day: number; prices: number[]; volume?: number };

/** Anything that a chart can show. */
export type Series = Terms & {
  name: string;
  description: string;
  decimals: number;
  isGifted?: boolean;
  hasRange?: boolean;
  hasVolume?: boolean;
  market_data_category?: string;
  delivery_region?: string;
  commodity?: string;
  /** One a day at most. */
  getBars: () => Bar[];
  /** Of an hourly series. */
  getHours?: () => Bar[];
};

export function fromPrice(price: Price, getHistory: () => readonly Assessment[]): Series {
  const { symbol, decimals, isBenchmark, historyCode = 'OK' } = price;
  const { Currency, UOM } = readUnit(price.unit);

  const toBars = (history: readonly Assessment[]) => {
    const random = createRandom(`bars ${symbol}`);
    return history.map((assessment, index) => {
      const { day, value } = assessment;
      const before = history[index - 1]?.value ?? value;
      const { open, high, low } = getTrades(price, assessment, before);
      const move = Math.abs(value / (before || value) - 1);
      // Only benchmarks have a volume, and it is highest on days with large moves.
      const volume = isBenchmark
        ? Math.round((600 + 800 * random.next()) * (1 + 40 * move))
        : undefined;
      return {
        day,
        prices: [value, high, low, open],
        volume,
      };
    });
  };

  return {
    name: symbol,
    description: price.name,
    currency: Currency,
    uom: UOM || 'N/A',
    sector: price.market.sector,
    goods: price.name,
    decimals,
    isGifted: historyCode !== 'OK',
    hasRange: true,
    hasVolume: isBenchmark,
    market_data_category: price.market.sector,
    delivery_region: price.region,
    commodity: price.commodity,
    getBars: () => (historyCode === 'OK' ? toBars(getHistory()) : []),
  };
}

export function fromTimeSeries(series: TimeSeries): Series {
  const createBars = (frequency: Step) => () =>
    readPoints(series, { frequency })
      .filter(({ value }) => !Number.isNaN(value))
      .map(({ time, value }) => ({ day: time, prices: [value] }));
  return {
    name: series.item.key,
    description: series.item.mediumDescription,
    currency: series.item.currency ?? 'N/A',
    uom: series.item.uom,
    sector: series.item.sector[0],
    goods: series.item.mediumDescription,
    decimals: series.decimals,
    getBars: createBars('Daily'),
    getHours: series.item.dataFrequency === 'Hourly' ? createBars('Hourly') : undefined,
  };
}

const isNamed = (term: string | undefined): term is string => Boolean(term) && term !== 'N/A';

/** The series in another currency and unit, or nothing if it cannot be converted. */
export function convert(series: Series, { currency, uom }: Partial<Terms>): Series | undefined {
  const terms = {
    currency: isNamed(currency) && isNamed(series.currency) ? currency : series.currency,
    uom: isNamed(uom) ? uom : series.uom,
  };
  if (terms.currency === series.currency && terms.uom === series.uom) return series;
  const getFactor = createFactor(series, terms);
  const usual = getFactor(0);
  if (Number.isNaN(usual)) return undefined;

  // Keeps as many significant digits as before.
  const decimals = Math.min(6, Math.max(2, series.decimals - Math.round(Math.log10(usual))));
  const convertBars = (bars: Bar[]) =>
    bars.map((bar) => ({
      ...bar,
      prices: bar.prices.map((price) => +(price * getFactor(bar.day)).toFixed(6)),
    }));
  const { getBars, getHours } = series;
  return {
    ...series,
    ...terms,
    decimals,
    getBars: () => convertBars(getBars()),
    getHours: getHours && (() => convertBars(getHours())),
  };
}

export type Formula = {
  shortKey: string;
  name: string;
  symbols: string[];
  type: string;
  currency: string;
  uom: string;
  shiftBy: string;
};

/** Values in euros and dollars add up to neither, so that no unit fits them. */
function getCommonTerms([first, ...others]: readonly Series[]): Terms {
  const isShared = (term: 'currency' | 'uom') =>
    others.every((other) => other[term] === first?.[term]);
  const currency = isShared('currency') ? first?.currency : undefined;
  const uom = currency && isShared('uom') ? first?.uom : undefined;
  return { currency: currency ?? 'N/A', uom: uom ?? 'N/A' };
}

/**
 * The total or average on the days for which all operands have a value, moved `shiftBy` of those
 * days later.
 */
export function calculate(formula: Formula, operands: readonly Series[]): Series | undefined {
  const converted = operands.flatMap((operand) => convert(operand, formula) ?? []);
  const [first] = converted;
  if (!first || converted.length < formula.symbols.length) return undefined;

  const getBars = () => {
    const closes = converted.map(
      (one) => new Map(one.getBars().map(({ day, prices }) => [day, prices[0]])),
    );
    const totals = [...(closes[0]?.keys() ?? [])]
      .map((day) => ({
        day,
        total: closes.reduce((sum, byDay) => sum + (byDay.get(day) ?? Number.NaN), 0),
      }))
      .filter(({ total }) => !Number.isNaN(total));
    const divisor = formula.type === 'Average' ? converted.length : 1;
    return totals.slice(Number(formula.shiftBy) || 0).map(({ day }, index) => ({
      day,
      prices: [+((totals[index]?.total ?? 0) / divisor).toFixed(6)],
    }));
  };
  const decimals = Math.max(2, ...converted.map((one) => one.decimals));
  return {
    name: formula.shortKey,
    description: formula.name,
    ...getCommonTerms(converted),
    sector: first.sector,
    goods: first.goods,
    decimals,
    getBars,
  };
}
