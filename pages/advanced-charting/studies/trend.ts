import {
  AccumulativeSwingIndex,
  ADX,
  Aroon,
  ChandeKrollStop,
  CHOP,
  LinearRegression,
  PSAR,
  SuperTrend,
  VortexIndicator,
} from 'trading-signals';

import { type Bar, getMonthsStart, toResolution } from '../bars';
import {
  advance,
  BAND_HUES,
  bands,
  correlate,
  delay,
  ema,
  field,
  map,
  ofBars,
  ofDays,
  percent,
  rolling,
  run,
  sma,
  split,
  type Study,
  sum,
  type Values,
  zip,
} from './study';

const getHighest = (bars: readonly Bar[], length: number) =>
  rolling(field(bars, 'high'), length, (highs) => Math.max(...highs));

const getLowest = (bars: readonly Bar[], length: number) =>
  rolling(field(bars, 'low'), length, (lows) => Math.min(...lows));

const halfway = (one: Values, other: Values) => zip(one, other, (a, b) => (a + b) / 2);

/** Fits a straight line by least squares: its last value and its slope. */
function regress(closes: Values, length: number) {
  const { prediction, slope } = split(
    run(new LinearRegression(Math.max(2, length)), closes),
    'prediction',
    'slope',
  );
  // The prediction is that of the next bar.
  return { end: zip(prediction, slope, (next, step) => next - step), slope };
}

function getStandardError(closes: Values, length: number) {
  const { end, slope } = regress(closes, length);
  return rolling(closes, length, (window, index) => {
    const getFitted = (place: number) =>
      (end[index] ?? Number.NaN) - (slope[index] ?? 0) * (length - 1 - place);
    return Math.sqrt(
      sum(window.map((close, place) => (close - getFitted(place)) ** 2)) / (length - 2),
    );
  });
}

function getDirections(bars: readonly Bar[], length: number) {
  const adx = new ADX(length);
  const results = bars.map((bar) => ({
    adx: adx.add(bar),
    plus: adx.pdi ?? null,
    minus: adx.mdi ?? null,
  }));
  return {
    '+di': percent(results.map(({ plus }) => plus)),
    '-di': percent(results.map(({ minus }) => minus)),
    adx: results.map((one) => one.adx),
  };
}

/**
 * The turning points between moves of at least `deviation` percent; the last move is still open.
 */
function findTurns(bars: readonly Bar[], deviation: number): Values {
  const turns: (number | null)[] = bars.map(() => null);
  let [at, extreme, direction] = [0, bars[0]?.low ?? 0, -1];
  bars.forEach(({ high, low }, index) => {
    const [onward, back] = direction > 0 ? [high, low] : [low, high];
    if ((onward - extreme) * direction >= 0) {
      [at, extreme] = [index, onward];
    } else if ((extreme - back) * direction >= (Math.abs(extreme) * deviation) / 100) {
      turns[at] = extreme;
      [at, extreme, direction] = [index, back, -direction];
    }
  });
  if (bars.length > 0) turns[at] = extreme;
  return turns;
}

const findFractals = (prices: readonly number[], side: number, sign: number): Values =>
  prices.map((price, index) => {
    const near = [
      ...prices.slice(Math.max(0, index - side), index),
      ...prices.slice(index + 1, index + side + 1),
    ];
    return near.length === 2 * side && near.every((other) => (price - other) * sign > 0)
      ? price
      : null;
  });

/** The floor trader's levels of each month, from the month before. */
function getPivots(bars: readonly Bar[]) {
  const months = toResolution(bars, '1M');
  const before = new Map(months.map(({ time }, index) => [time, months[index - 1]]));
  const levels = bars.map(({ time }) => {
    const month = before.get(getMonthsStart(time, 1));
    if (!month) return null;
    const { high, low, close } = month;
    const p = (high + low + close) / 3;
    return { p, r1: 2 * p - low, s1: 2 * p - high, r2: p + high - low, s2: p - high + low };
  });
  return split(levels, 'p', 'r1', 's1', 'r2', 's2');
}

const regression: Study = {
  isOverlay: true,
  inputs: { length: 25 },
  compute: ({ closes }, length) => ({ value: regress(closes, length).end }),
};

const onRange = { isOverlay: true, needs: 'range' } as const;

export const trend = {
  'least squares moving average': regression,
  'linear regression curve': { ...regression, inputs: { length: 9 } },
  'linear regression slope': {
    inputs: { length: 14 },
    compute: ({ closes }, length) => ({ value: regress(closes, length).slope }),
  },
  'standard error': {
    inputs: { length: 14 },
    compute: ({ closes }, length) => ({ value: getStandardError(closes, length) }),
  },
  'standard error bands': {
    isOverlay: true,
    hues: BAND_HUES,
    inputs: { length: 21, Errors: 2, smoothing: 3 },
    compute: ({ closes }, length, errors, smoothing) =>
      bands(
        sma(regress(closes, length).end, smoothing),
        map(sma(getStandardError(closes, length), smoothing), (error) => errors * error),
      ),
  },
  'trend strength index': {
    inputs: { length: 14 },
    compute: ({ closes }, length) => ({
      value: rolling(closes, length, (window) => correlate(window, [...window.keys()])),
    }),
  },
  'average directional index': ofBars(14, (length) => new ADX(length)),
  'directional movement': {
    needs: 'range',
    inputs: { length: 14 },
    compute: ({ bars }, length) => getDirections(bars, length),
  },
  aroonv: {
    needs: 'range',
    inputs: { length: 14 },
    compute({ bars }, length) {
      const { aroonUp, aroonDown } = split(run(new Aroon(length), bars), 'aroonUp', 'aroonDown');
      return { up: aroonUp, down: aroonDown };
    },
  },
  'vortex indicator': {
    needs: 'range',
    inputs: { length: 14 },
    compute: ({ bars }, length) => split(run(new VortexIndicator(length), bars), 'plus', 'minus'),
  },
  'accumulative swing index': ofBars(10, (limit) => new AccumulativeSwingIndex(limit), {
    inputs: { 'Limit move': 10 },
  }),
  'choppiness index': ofBars(14, (length) => new CHOP(length)),
  'chop zone': {
    needs: 'range',
    marks: { angle: 'histogram' },
    // The angle of the 34-bar exponential average, on a scale set by the range of 30 bars.
    compute({ bars, closes }) {
      const average = ema(closes, 34);
      const span = zip(
        getHighest(bars, 30),
        getLowest(bars, 30),
        (high, low) => (25 * low) / (high - low),
      );
      const typical = bars.map(({ high, low, close }) => (high + low + close) / 3);
      const rise = zip(
        zip(average, delay(average, 1), (now, before) => now - before),
        typical,
        (step, price) => step / price,
      );
      return { angle: zip(rise, span, (step, scale) => (Math.atan(step * scale) * 180) / Math.PI) };
    },
  },
  'ichimoku cloud': {
    ...onRange,
    inputs: { conversion: 9, base: 26, 'span B': 52, displacement: 26 },
    cloud: ['span A', 'span B'],
    compute({ bars, closes }, short, medium, long, shift) {
      const getMiddle = (length: number) =>
        halfway(getHighest(bars, length), getLowest(bars, length));
      const [conversion, base] = [getMiddle(short), getMiddle(medium)];
      return {
        conversion,
        base,
        'span A': advance(halfway(conversion, base), shift),
        'span B': advance(getMiddle(long), shift),
        lagging: delay(closes, -shift),
      };
    },
  },
  'parabolic sar': {
    ...onRange,
    inputs: { Step: 0.02, Maximum: 0.2 },
    marks: { value: 'dots' },
    compute: ({ bars }, accelerationStep, accelerationMax) => ({
      value: run(new PSAR({ accelerationStep, accelerationMax }), bars),
    }),
  },
  supertrend: {
    ...onRange,
    inputs: { length: 10, Factor: 3 },
    marks: { supertrend: 'step' },
    compute: ({ bars }, interval, multiplier) =>
      split(run(new SuperTrend({ interval, multiplier }), bars), 'supertrend'),
  },
  'chande kroll stop': {
    ...onRange,
    inputs: { length: 10, Factor: 1, 'stop length': 9 },
    compute({ bars }, interval, multiplier, stopInterval) {
      const stops = split(
        run(new ChandeKrollStop({ interval, multiplier, stopInterval }), bars),
        'longStop',
        'shortStop',
      );
      return { long: stops.longStop, short: stops.shortStop };
    },
  },
  'zig zag': {
    isOverlay: true,
    inputs: { 'Deviation %': 5 },
    compute: ({ bars }, deviation) => ({ value: findTurns(bars, deviation) }),
  },
  'williams fractal': {
    ...onRange,
    inputs: { periods: 2 },
    marks: { up: 'dots', down: 'dots' },
    compute: ({ bars }, side) => ({
      up: findFractals(field(bars, 'high'), side, 1),
      down: findFractals(field(bars, 'low'), side, -1),
    }),
  },
  'pivot points standard': ofDays({
    ...onRange,
    hues: [0, 1, 2, 1, 2],
    marks: { p: 'step', r1: 'step', s1: 'step', r2: 'step', s2: 'step' },
    compute: ({ bars }) => getPivots(bars),
  }),
} satisfies Record<string, Study>;
