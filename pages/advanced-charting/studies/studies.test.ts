import { type IndicatorName, INDICATORS } from '@/features/charts/indicators';

import { type Bar, DAY } from '../bars';
import { computeStudy, isValidInput, readInput } from './studies';

const toBars = (closes: readonly number[]): Bar[] =>
  closes.map((close, index) => ({
    // From Monday, 1 January 2024.
    time: (19_723 + index) * DAY,
    open: close - 0.4,
    high: close + 1 + (index % 3) / 4,
    low: close - 1,
    close,
    volume: 100 + index,
  }));

function compute(name: IndicatorName, closes: readonly number[], inputs: number[] = []) {
  const others = [closes.map((close) => 2 * close), closes.map((close) => close + 3)];
  return computeStudy(
    { name, inputs },
    { bars: toBars(closes), days: toBars(closes), closes, others, visible: [0, closes.length - 1] },
  );
}

const waves = Array.from(
  { length: 400 },
  (_, day) => 80 + 9 * Math.sin(day / 13) + 2 * Math.sin(day * 1.7),
);

test('every study has values in each of its lines, and copes with a single bar', () => {
  const isEmpty = (name: IndicatorName) => {
    const lines = compute(name, waves);
    return (
      lines.length === 0 ||
      lines.some(
        ([, values]) =>
          values.length < waves.length || values.filter((value) => value !== null).length < 5,
      )
    );
  };
  expect(INDICATORS.filter(isEmpty)).toEqual([]);
  for (const name of INDICATORS) compute(name, [80]);
});

const wilder = [
  44.34, 44.09, 44.15, 43.61, 44.33, 44.83, 45.1, 45.42, 45.84, 46.08, 45.89, 46.03, 45.61, 46.28,
  46.28,
];
const growth = Array.from({ length: 200 }, (_, day) => 100 * 1.01 ** day);

test.each<[IndicatorName, number[], number[], number[]]>([
  ['moving average', [1, 2, 3, 4, 8], [3], [5]],
  ['moving average weighted', [1, 2, 3, 4, 8], [3], [35 / 6]],
  ['relative strength index', wilder, [14], [70.46]],
  ['rate of change', [50, 52, 55], [2], [10]],
  ['trix', growth, [5], [1]],
  ['coppock curve', growth, [], [100 * (1.01 ** 14 + 1.01 ** 11 - 2)]],
  ['price oscillator', growth, [2, 3], [0.49]],
  ['true strength index', growth, [], [100, 100]],
  ['bollinger bands', [2, 4, 4, 4, 5, 5, 7, 9], [8, 2], [9, 5, 1]],
  ['bollinger bands width', [2, 4, 4, 4, 5, 5, 7, 9], [8, 2], [160]],
  ['least squares moving average', [1, 3, 5, 7], [4], [7]],
  ['standard error', [1, 3, 2], [3], [Math.sqrt(1.5)]],
  ['on balance volume', [5, 6, 4, 7], [], [101 - 102 + 103]],
  ['weekly average', [9, 9, 9, 9, 9, 9, 9, 2, 4], [], [3]],
  ['mcginley dynamic', [60, 60, 9, ...waves.map(() => 40)], [], [40]],
  ['mcginley dynamic', [-2, -2, -2, -3], [3], [-2.33]],
  ['correlation coefficient', [1, 4, 2], [3], [1]],
  ['3.2.1 crack spreads', [60], [], [(2 * 120 + 63) / 3 - 60]],
  ['2.2.1 crack spreads', [60], [], [(120 + 63) / 2 - 60]],
])('%s ends on the value of the textbook', (name, closes, inputs, expected) => {
  expect(compute(name, closes, inputs).map(([, values]) => values.at(-1))).toEqual(
    expected.map((value) => expect.closeTo(value, 1)),
  );
});

test('each line of the Ichimoku cloud begins when it has its own length', () => {
  const lines = compute('ichimoku cloud', waves);
  expect(lines.map(([, values]) => values.findIndex((value) => value !== null))).toEqual([
    8, 25, 51, 77, 0,
  ]);
  expect(
    compute('ichimoku cloud', [10, 14, 12, 20], [2, 3, 3, 1]).map(([, values]) => values.slice(3)),
  ).toEqual([[16], [16], [12.625, 16], [12.125, 16], [null]]);
});

test('an average begins when it has its length, and a length that is none counts as the usual one', () => {
  expect(compute('moving average exponential', [1, 2, 3, 4], [3])[0]?.[1].slice(0, 2)).toEqual([
    null,
    null,
  ]);
  expect(compute('moving average', waves, [-2.5])).toEqual(compute('moving average', waves, [9]));
});

test.each([
  ['length', '1,000', 1000],
  ['length', '1.000', 1000],
  ['length', '20', 20],
  ['length', '1,5', undefined],
  ['Deviations', '1,5', 1.5],
  ['Deviations', '0.125', 0.125],
])('for "%s" the text "%s" means %p', (name, text, value) => {
  const number = readInput(name, text);
  expect(isValidInput(name, number) ? number : undefined).toBe(value);
});

test.each<[string, (day: number) => boolean, number]>([
  ['every day', () => true, 365],
  ['on nearly every day', (day) => day % 20 !== 0, 365],
  ['on working days', (day) => day % 7 < 5, 252],
  ['once a week', (day) => day % 7 === 0, 52],
])(
  'a price that is assessed %s has as many in a year, from which its volatility follows',
  (_, isAssessed, count) => {
    const bars = toBars(waves).filter((_bar, day) => isAssessed(day));
    const closes = bars.map((_bar, index) => (index % 2 === 0 ? 100 : 101));
    const [[, values = []] = []] = computeStudy(
      { name: 'volatility zero trend close-to-close', inputs: [] },
      { bars, days: bars, closes, others: [], visible: [0, 0] },
    );
    expect(values.at(-1)).toBeCloseTo(100 * Math.log(1.01) * Math.sqrt(count));
  },
);

test('the volume-weighted average begins anew in each of its periods', () => {
  const prices = waves.map((_, day) => (day < 31 ? 50 : 90));
  const [[, byMonth = []] = []] = compute('vwap', prices);
  const [[, byQuarter = []] = []] = compute('vwap', prices, [3]);
  expect([byMonth[30], byMonth[31]]).toEqual([expect.closeTo(50, 0), expect.closeTo(90, 0)]);
  expect(byQuarter[31]).toBeLessThan(55);
});
