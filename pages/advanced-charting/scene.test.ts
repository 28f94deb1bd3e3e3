import { generateColumnDefsFromData } from '@/features/charts/gridColumns';
import type { IndicatorName } from '@/features/charts/indicators';

import { DAY, getCloseTime } from './bars';
import { withSeries } from './changes';
import { createRows } from './rows';
import { createSeries, createStudies, findStudyIndex } from './scene';
import { emptyState, type Resolution } from './state';

/** The working days of March 2020, in which a price lost most of its worth. */
const march = [
  52.52, 52.24, 51.86, 51.29, 45.6, 35.33, 35.57, 34.45, 31.02, 32.25, 27.98, 27.97, 22.79, 23.98,
  25.55, 23.75, 24.5, 25.62, 23.55, 22.39, 19.19, 14.85,
];
const first = Date.UTC(2020, 2, 2) / 1000;

const toHistory = (closes: readonly number[], isKept = (_day: number) => true, decimals = 2) => ({
  symbol: {
    name: '',
    description: '',
    currency: 'USD',
    uom: 'BBL',
    decimals,
    hasRange: true,
    hasVolume: true,
  },
  bars: closes
    .map((close, day) => ({
      time: first + (7 * Math.floor(day / 5) + (day % 5)) * DAY,
      open: close,
      high: close + 1,
      low: close - 1,
      close,
      volume: 100 + day,
    }))
    .filter((_bar, day) => isKept(day)),
});

/** The values of a study by the day of the close, and the last of them that still holds. */
function compute(
  name: IndicatorName,
  resolution: Resolution,
  histories: readonly ReturnType<typeof toHistory>[],
  inputs: number[] = [],
) {
  const state = histories.reduce((all, _, index) => withSeries(all, { key: String(index) }), {
    ...emptyState,
    resolution,
  });
  const series = createSeries(state, ({ key }) => histories[Number(key)]);
  const [study] = createStudies([{ id: 'a', name, inputs, hue: 1 }], series, undefined);
  const [[, values = []] = []] = study?.lines ?? [];
  const today = series[0]?.bars.at(-1)?.time;
  return {
    rows: createRows({ series, studies: study ? [study] : [] }),
    byDay: new Map(study?.days.map((day, index) => [getCloseTime(day), values[index]])),
    last: study && values[findStudyIndex(study, series, today)],
  };
}

test.each(['1D', '1W', '1M'] as const)(
  'in a chart by %s, the average of a month is that of its days',
  (resolution) => {
    const mean = march.reduce((sum, close) => sum + close, 0) / march.length;
    expect(compute('monthly average', resolution, [toHistory(march)]).last).toBeCloseTo(mean, 10);
  },
);

test.each<IndicatorName>([
  'weekly average',
  'quarterly average',
  'yearly average',
  '30 day moving average',
  'pivot points standard',
  'vwap',
])('a bar of a week or a month has the %s of its last day', (name) => {
  const spring = [...march, ...march.toReversed(), ...march];
  const { byDay } = compute(name, '1D', [toHistory(spring)]);
  for (const resolution of ['1W', '1M'] as const) {
    const joined = [...compute(name, resolution, [toHistory(spring)]).byDay];
    expect(joined).toEqual(joined.map(([time]) => [time, byDay.get(time)]));
    expect(joined.at(-1)?.[1]).toEqual(expect.any(Number));
  }
});

test('a price follows its own values of each Friday, which hold until the next', () => {
  const fridays = toHistory(march, (day) => day % 5 === 4);
  const { last } = compute('correlation coefficient', '1D', [toHistory(march), fridays], [4]);
  expect(last).toBeCloseTo(1);
});

test.each([
  { unit: 1, decimals: 2, shown: 3 },
  { unit: 1e-6, decimals: 6, shown: 7 },
])('a table shows $shown decimals of an average of prices with $decimals', (price) => {
  const history = toHistory(
    march.map((close) => close * price.unit),
    undefined,
    price.decimals,
  );
  const columns = generateColumnDefsFromData(compute('moving average', '1D', [history]).rows);
  expect(columns.at(-1)?.children).toMatchObject([{ decimals: price.shown }]);
});
