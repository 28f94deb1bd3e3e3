import {
  AO,
  BOP,
  CCI,
  CMO,
  ConnorsRSI,
  CoppockCurve,
  DPO,
  FisherTransform,
  KST,
  MOM,
  PPO,
  RelativeVigorIndex,
  ROC,
  RSI,
  StochasticOscillator,
  TSI,
  UltimateOscillator,
  WilliamsR,
} from 'trading-signals';

import {
  delay,
  ema,
  minus,
  ofBars,
  ofCloses,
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

/** The position of the last value between the lowest and the highest, in percent. */
function getPercentile(window: number[]) {
  const [low, high] = [Math.min(...window), Math.max(...window)];
  return high === low ? 50 : (100 * ((window.at(-1) ?? low) - low)) / (high - low);
}

const withSignal = (value: Values, signal: Values) => ({
  value,
  signal,
  histogram: minus(value, signal),
});

const getStrength = (closes: Values, longPeriod: number, shortPeriod: number) =>
  run(new TSI({ longPeriod, shortPeriod }), closes);

const trueStrength: Study = {
  inputs: { long: 25, short: 13, signal: 13 },
  compute({ closes }, long, short, signal) {
    const value = getStrength(closes, long, short);
    return { value, signal: ema(value, signal) };
  },
};

const histogram = { histogram: 'histogram' } as const;

export const momentum = {
  momentum: ofCloses(10, (length) => new MOM(length)),
  'relative strength index': ofCloses(14, (length) => new RSI(length)),
  'chande momentum oscillator': ofCloses(9, (length) => new CMO(length)),
  'detrended price oscillator': ofCloses(21, (length) => new DPO(length)),
  'rate of change': {
    inputs: { length: 9 },
    compute: ({ closes }, length) => ({ value: percent(run(new ROC(length), closes)) }),
  },
  trix: {
    inputs: { length: 18 },
    compute({ closes }, length) {
      const smooth = ema(ema(ema(closes, length), length), length);
      return { value: percent(zip(smooth, delay(smooth, 1), (now, before) => now / before - 1)) };
    },
  },
  'connors rsi': {
    inputs: { length: 3, streak: 2, rank: 100 },
    compute: ({ closes }, rsiInterval, streakRsiInterval, percentRankInterval) => ({
      value: run(new ConnorsRSI({ rsiInterval, streakRsiInterval, percentRankInterval }), closes),
    }),
  },
  'coppock curve': {
    inputs: { length: 10, long: 14, short: 11 },
    compute: ({ closes }, wmaInterval, longRocInterval, shortRocInterval) => ({
      value: run(new CoppockCurve({ wmaInterval, longRocInterval, shortRocInterval }), closes),
    }),
  },
  'know sure thing': {
    inputs: { signal: 9 },
    compute({ closes }, signal) {
      const value = run(new KST(), closes);
      return { value, signal: sma(value, signal) };
    },
  },
  macd: {
    inputs: { fast: 12, slow: 26, signal: 9 },
    marks: histogram,
    compute({ closes }, fast, slow, signal) {
      const value = minus(ema(closes, fast), ema(closes, slow));
      return withSignal(value, ema(value, signal));
    },
  },
  'price oscillator': {
    inputs: { fast: 10, slow: 21 },
    compute: ({ closes }, fastPeriod, slowPeriod) => ({
      value: run(new PPO({ fastPeriod, slowPeriod }), closes),
    }),
  },
  'true strength index': trueStrength,
  'true strength indicator': trueStrength,
  'smi ergodic indicator/oscillator': {
    inputs: { long: 20, short: 5, signal: 5 },
    marks: histogram,
    compute({ closes }, long, short, signal) {
      const value = getStrength(closes, long, short);
      return withSignal(value, ema(value, signal));
    },
  },
  stochastic: {
    needs: 'range',
    inputs: { length: 14, '%K smoothing': 3, '%D smoothing': 3 },
    compute({ bars }, kPeriod, kSlowingPeriod, dPeriod) {
      const { stochK, stochD } = split(
        run(new StochasticOscillator({ kPeriod, kSlowingPeriod, dPeriod }), bars),
        'stochK',
        'stochD',
      );
      return { '%k': stochK, '%d': stochD };
    },
  },
  'stochastic rsi': {
    inputs: { length: 14, '%K smoothing': 3, '%D smoothing': 3 },
    compute({ closes }, length, first, second) {
      const fast = sma(rolling(run(new RSI(length), closes), length, getPercentile), first);
      return { '%k': fast, '%d': sma(fast, second) };
    },
  },
  'williams %r': ofBars(14, (length) => new WilliamsR(length)),
  'commodity channel index': ofBars(20, (length) => new CCI(length)),
  'fisher transform': ofBars(9, (length) => new FisherTransform(length)),
  'balance of power': { needs: 'range', compute: ({ bars }) => ({ value: run(new BOP(), bars) }) },
  'awesome oscillator': {
    needs: 'range',
    inputs: { fast: 5, slow: 34 },
    marks: { value: 'histogram' },
    compute: ({ bars }, fast, slow) => ({ value: run(new AO(fast, slow), bars) }),
  },
  'relative vigor index': {
    needs: 'range',
    inputs: { length: 10 },
    compute: ({ bars }, length) =>
      split(run(new RelativeVigorIndex(length), bars), 'rvgi', 'signal'),
  },
  'ultimate oscillator': {
    needs: 'range',
    inputs: { short: 7, medium: 14, long: 28 },
    compute: ({ bars }, shortPeriod, mediumPeriod, longPeriod) => ({
      value: run(new UltimateOscillator({ shortPeriod, mediumPeriod, longPeriod }), bars),
    }),
  },
  'majority rule': {
    inputs: { length: 14 },
    compute: ({ closes }, length) => ({
      value: percent(
        sma(
          zip(closes, delay(closes, 1), (now, before) => Number(now > before)),
          length,
        ),
      ),
    }),
  },
  'advance/decline': {
    inputs: { length: 10 },
    compute: ({ closes }, length) => ({
      value: rolling(minus(closes, delay(closes, 1)), length, (changes) => {
        const count = (sign: number) => sum(changes.map((change) => Number(change * sign > 0)));
        return count(1) / Math.max(1, count(-1));
      }),
    }),
  },
} satisfies Record<string, Study>;
