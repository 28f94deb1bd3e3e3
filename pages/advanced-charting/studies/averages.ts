import { Alligator, ALMA, DEMA, EMA, HMA, KAMA, SMA, TEMA, WMA, WSMA } from 'trading-signals';

import { type Bar, DAY, getMonthsStart, getWeekStart } from '../bars';
import {
  ema,
  field,
  mean,
  ofCloses,
  ofDays,
  rolling,
  run,
  sma,
  split,
  type Study,
  sum,
  type Values,
} from './study';

const overlay = { isOverlay: true };

const ofEachBar = (read: (bar: Bar) => number): Study => ({
  ...overlay,
  needs: 'range',
  compute: ({ bars }) => ({ value: bars.map(read) }),
});

/** A study with several averages, each with its own length. */
const several = (
  average: (values: Values, length: number) => Values,
  lengths: number[],
): Study => ({
  ...overlay,
  inputs: Object.fromEntries(lengths.map((length, index) => [`length ${index + 1}`, length])),
  compute: ({ closes }, ...chosen) =>
    Object.fromEntries(
      chosen.map((length, index) => [`line ${index + 1}`, average(closes, length)]),
    ),
});

/** The average of each bar's calendar period; for the current period, the average so far. */
const ofPeriods = (getStart: (time: number) => number): Study =>
  ofDays({
    ...overlay,
    marks: { value: 'step' },
    compute({ bars }) {
      const periods = new Map<number, number[]>();
      const members = bars.map(({ time, close }) => {
        const closes = periods.get(getStart(time)) ?? [];
        periods.set(getStart(time), closes);
        closes.push(close);
        return closes;
      });
      const means = new Map([...periods.values()].map((closes) => [closes, mean(closes)]));
      return { value: members.map((closes) => means.get(closes) ?? null) };
    },
  });

/**
 * An average that follows faster downwards than upwards. By its formula alone, it would fall far below a
 * price that crashes, and never come back; so it stays between the price and a plain average.
 */
function getMcGinley(closes: readonly number[], length: number): Values {
  let last = closes[0] ?? 0;
  return closes.map((close, index) => {
    const divisor = Math.min(Math.max(1, 0.6 * length * (close / last) ** 4), length);
    if (close !== last) last += (close - last) / divisor;
    return index < length - 1 ? null : last;
  });
}

const double = ofCloses(9, (length) => new DEMA(length), overlay);
const triple = ofCloses(9, (length) => new TEMA(length), overlay);

export const averages = {
  'moving average': ofCloses(9, (length) => new SMA(length), overlay),
  'moving average exponential': ofCloses(9, (length) => new EMA(length), overlay),
  'moving average weighted': ofCloses(9, (length) => new WMA(length), overlay),
  'moving average adaptive': ofCloses(10, (length) => new KAMA(length), overlay),
  'smoothed moving average': ofCloses(7, (length) => new WSMA(length), overlay),
  'hull moving average': ofCloses(9, (length) => new HMA(length), overlay),
  'arnaud legoux moving average': ofCloses(9, (length) => new ALMA(length), overlay),
  'mcginley dynamic': {
    ...overlay,
    inputs: { length: 14 },
    compute: ({ closes }, length) => ({ value: getMcGinley(closes, length) }),
  },
  'moving average double': double,
  'double ema': double,
  'moving average triple': triple,
  'triple ema': triple,
  'moving average hamming': {
    ...overlay,
    inputs: { length: 10 },
    compute({ closes }, length) {
      const weights = Array.from(
        { length },
        (_, index) => 0.54 - 0.46 * Math.cos((2 * Math.PI * index) / Math.max(1, length - 1)),
      );
      return {
        value: rolling(
          closes,
          length,
          (window) =>
            sum(window.map((close, index) => close * (weights[index] ?? 0))) / sum(weights),
        ),
      };
    },
  },
  'moving average multiple': several(sma, [14, 21, 35, 50, 100, 200]),
  'guppy multiple moving average': {
    ...several(ema, [3, 5, 8, 10, 12, 15, 30, 35, 40, 45, 50, 60]),
    // Six averages for traders, and six for investors.
    hues: [0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1],
  },
  'ma cross': several(sma, [9, 26]),
  'ema cross': several(ema, [9, 26]),
  'ma with ema cross': {
    ...overlay,
    inputs: { 'simple length': 10, 'exponential length': 10 },
    compute: ({ closes }, simple, exponential) => ({
      ma: sma(closes, simple),
      ema: ema(closes, exponential),
    }),
  },
  'moving average channel': {
    ...overlay,
    hues: [0, 0],
    needs: 'range',
    inputs: { length: 20 },
    compute: ({ bars }, length) => ({
      upper: sma(field(bars, 'high'), length),
      lower: sma(field(bars, 'low'), length),
    }),
  },
  'williams alligator': {
    ...overlay,
    needs: 'range',
    compute: ({ bars }) => split(run(new Alligator(), bars), 'jaw', 'teeth', 'lips'),
  },
  'average price': ofEachBar(({ open, high, low, close }) => (open + high + low + close) / 4),
  'median price': ofEachBar(({ high, low }) => (high + low) / 2),
  'typical price': ofEachBar(({ high, low, close }) => (high + low + close) / 3),
  '30 day moving average': ofDays({
    ...overlay,
    compute({ bars, closes }) {
      let first = 0;
      const value = bars.map(({ time }, index) => {
        while ((bars[first]?.time ?? Infinity) <= time - 30 * DAY) first += 1;
        return first === 0 ? null : mean(closes.slice(first, index + 1));
      });
      return { value };
    },
  }),
  'weekly average': ofPeriods(getWeekStart),
  'monthly average': ofPeriods((time) => getMonthsStart(time, 1)),
  'quarterly average': ofPeriods((time) => getMonthsStart(time, 3)),
  'yearly average': ofPeriods((time) => getMonthsStart(time, 12)),
} satisfies Record<string, Study>;
