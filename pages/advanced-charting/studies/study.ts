import { EMA, SMA } from 'trading-signals';

import { type Bar, findIndexAt, getCloseTime } from '../bars';

/** A value for each bar, and perhaps for days after the last; null where there is none. */
export type Values = readonly (number | null)[];

export type StudyInput = {
  bars: readonly Bar[];
  /** The same by the day, also where a bar joins a week or a month. */
  days: readonly Bar[];
  closes: readonly number[];
  /** The closes of the compared series, aligned with the anchor's bars. */
  others: readonly Values[];
  /** The first and the last bar in view. */
  visible: readonly [number, number];
};

export type Study = {
  /** Drawn among the prices, not in a pane of its own. */
  isOverlay?: boolean;
  needs?: 'range' | 'volume';
  /** Its values are volumes, whose decimals mean nothing. */
  isVolume?: boolean;
  /** How many compared series it needs. */
  others?: number;
  /**
   * The anchor and the compared series are counted from 0. From this one on, they are subtracted
   * from each other.
   */
  subtractsFrom?: number;
  /** The user's settings with their defaults. Names that begin with a capital accept fractions. */
  inputs?: Record<string, number>;
  /** How lines are drawn that are not plain lines. */
  marks?: Record<string, 'histogram' | 'dots' | 'step'>;
  /** The colour of each line, counted from the study's own; otherwise each has another one. */
  hues?: readonly number[];
  /** Two lines between which the ground is coloured. */
  cloud?: readonly [line: string, line: string];
  followsView?: boolean;
  /** Compares how the series move, so that only days count on which each has a new value. */
  comparesMoves?: boolean;
  compute: (input: StudyInput, ...inputs: number[]) => Record<string, Values>;
};

type Indicator<Input, Result> = { add: (input: Input) => Result | null; isStable: boolean };

/**
 * Runs an indicator over the values. Some give results before they have enough values; those are
 * left out.
 */
export function run<Input, Result>(
  indicator: Indicator<Input, Result>,
  inputs: readonly (Input | null)[],
): (Result | null)[] {
  return inputs.map((input) => {
    if (input === null) return null;
    const result = indicator.add(input);
    return indicator.isStable ? result : null;
  });
}

/** The lines of an indicator that has several. */
export const split = <Name extends string>(
  results: readonly (Record<NoInfer<Name>, number> | null)[],
  ...names: Name[]
) =>
  Object.fromEntries(
    names.map((name) => [name, results.map((one) => one?.[name] ?? null)]),
  ) as Record<Name, (number | null)[]>;

export const map = (values: Values, change: (value: number) => number): Values =>
  values.map((value) => (value === null ? null : change(value)));

export const zip = (
  one: Values,
  other: Values,
  join: (one: number, other: number) => number,
): Values =>
  one.map((value, index) => {
    const second = other[index] ?? null;
    return value === null || second === null ? null : join(value, second);
  });

export const minus = (one: Values, other: Values) => zip(one, other, (a, b) => a - b);
export const percent = (values: Values) => map(values, (value) => 100 * value);
export const delay = (values: Values, bars: number): Values =>
  values.map((_, index) => values[index - bars] ?? null);
/** The values, moved past the last bar. */
export const advance = (values: Values, bars: number): Values => [
  ...Array.from({ length: bars }, () => null),
  ...values,
];
export const field = (bars: readonly Bar[], name: keyof Omit<Bar, 'closeTime'>) =>
  bars.map((bar) => bar[name]);
export const sma = (values: Values, length: number) => run(new SMA(length), values);
export const ema = (values: Values, length: number) => run(new EMA(length), values);
export const logReturns = (closes: Values) =>
  zip(closes, delay(closes, 1), (now, before) => Math.log(now / before));
export const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
export const mean = (values: readonly number[]) => sum(values) / values.length;

/**
 * Calculates a figure from the last `length` values, at each bar that has that many; `end` is the
 * bar's index.
 */
export const rolling = (
  values: Values,
  length: number,
  measure: (window: number[], end: number) => number,
): Values =>
  values.map((_, end) => {
    if (end < length - 1) return null;
    const window = values.slice(end - length + 1, end + 1);
    return window.includes(null) ? null : measure(window as number[], end);
  });

/** Of the whole population, unless `lost` degrees of freedom say otherwise. */
export function deviation(values: readonly number[], lost = 0) {
  const middle = mean(values);
  return Math.sqrt(sum(values.map((value) => (value - middle) ** 2)) / (values.length - lost));
}

export function correlate(one: readonly number[], other: readonly number[]) {
  const [first, second] = [mean(one), mean(other)];
  const covariance = mean(
    one.map((value, index) => (value - first) * ((other[index] ?? Number.NaN) - second)),
  );
  return covariance / (deviation(one) * deviation(other));
}

/** The upper and the lower band look alike. */
export const BAND_HUES = [0, 1, 0];

export const bands = (middle: Values, width: Values) => ({
  upper: zip(middle, width, (a, b) => a + b),
  middle,
  lower: minus(middle, width),
});

/** A study with one line, calculated from the closes of `length` bars. */
export const ofCloses = (
  length: number,
  make: (length: number) => Indicator<number, number>,
  rest: Partial<Study> = {},
): Study => ({
  inputs: { length },
  compute: ({ closes }, chosen) => ({ value: run(make(chosen), closes) }),
  ...rest,
});

/** The same, calculated from whole bars. */
export const ofBars = (
  length: number,
  make: (length: number) => Indicator<Bar, number>,
  rest: Partial<Study> = {},
): Study => ({
  needs: 'range',
  inputs: { length },
  compute: ({ bars }, chosen) => ({ value: run(make(chosen), bars) }),
  ...rest,
});

/** Calculates a study from the days, also where a bar joins several. It then has the value of its last day. */
export const ofDays = (study: Study): Study => ({
  ...study,
  compute({ bars, days, ...rest }, ...inputs) {
    const places = bars.map((bar) => findIndexAt(days, getCloseTime(bar)));
    const lines = study.compute(
      { ...rest, days, bars: days, closes: field(days, 'close') },
      ...inputs,
    );
    return Object.fromEntries(
      Object.entries(lines).map(([line, values]) => [line, places.map((at) => values[at] ?? null)]),
    );
  },
});
