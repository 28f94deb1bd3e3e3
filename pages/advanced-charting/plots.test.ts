import { DAY } from './bars';
import { getFreeHue, withSeries } from './changes';
import { createPlots, getStudyDecimals } from './plots';
import { createSeries, createStudies } from './scene';
import { emptyState } from './state';
import { countHues } from './studies/studies';

const palette = Array.from({ length: 20 }, (_, hue) => `hue ${hue}`);
const today = Math.floor(Date.now() / 1000 / DAY) * DAY;

/** A series that ends some days from now; its unit is its name. */
const getHistory = ({ key }: { key: string }) => ({
  symbol: { name: key, description: key, currency: 'USD', uom: key.slice(0, 3), decimals: 2 },
  bars: Array.from({ length: 60 }, (_, day) => {
    const close = 70 + (day % 9);
    const time = today + (day - 59 + Number(key.slice(3))) * DAY;
    return { time, open: close, high: close, low: close, close, volume: 1 };
  }),
});

test('only a value of today is written on an axis, and only on its own', () => {
  const state = ['BBL0', 'TON0', 'MWH0', 'BBL90', 'BBL-90'].reduce(
    (all, key) => withSeries(all, { key }),
    emptyState,
  );
  const scene = { series: createSeries(state, getHistory), studies: [] };
  const labels = createPlots(scene, state, palette, undefined).map(({ id, look }) => [
    id,
    look.hasLabel,
  ]);
  expect(Object.fromEntries(labels)).toMatchObject({
    'series BBL0': true,
    'series TON0': true,
    'series MWH0': false,
    'series BBL90': false,
    'series BBL-90': false,
  });
});

test('per cent are counted from the first price in view that is not 0', () => {
  const state = withSeries({ ...emptyState, scale: 'percent' }, { key: 'BBL0' });
  const { symbol, bars } = getHistory({ key: 'BBL0' });
  const crossing = bars.map((bar, day) => ({ ...bar, close: [-2, 0, 4, 5][day] ?? 6 }));
  const series = createSeries(state, () => ({ symbol, bars: crossing }));
  const view = { from: bars[1]?.time ?? 0, to: today };
  const [price] = createPlots({ series, studies: [] }, state, palette, view);
  expect(price?.points.slice(0, 5).map(({ value }) => value)).toEqual([-150, -100, 0, 25, 50]);
});

test('each line of a study has a colour that nothing else has', () => {
  const price = withSeries(emptyState, { key: 'BBL0' });
  const hue = getFreeHue(price, countHues('ma cross'));
  const crossed = { ...price, studies: [{ id: 'a', name: 'ma cross' as const, inputs: [], hue }] };
  const state = withSeries(crossed, { key: 'BBL1' });
  const series = createSeries(state, getHistory);
  const scene = { series, studies: createStudies(state.studies, series, undefined) };
  const colors = createPlots(scene, state, palette, undefined).map(({ look }) => look.color);
  expect(colors).toHaveLength(4);
  expect(new Set(colors).size).toBe(4);
});

test('a study whose inputs contradict each other says that it has nothing to show', () => {
  const { symbol, bars } = getHistory({ key: 'BBL0' });
  const series = createSeries(withSeries(emptyState, { key: 'BBL0' }), () => ({
    symbol: { ...symbol, hasRange: true },
    bars,
  }));
  const getLack = (...inputs: number[]) =>
    createStudies([{ id: 'a', name: 'awesome oscillator', inputs, hue: 1 }], series, undefined)[0]
      ?.lack;
  expect([getLack(5, 34), getLack(34, 5)]).toEqual([undefined, 'noData']);
});

test.each([
  ['a usual price', 0.004, 2, 3],
  ['a price far below 1', 0.00005, 4, 5],
  ['an index of such a price', 51.4, 4, 3],
])('the decimals of a study of %s', (_which, value, decimals, shown) => {
  expect(getStudyDecimals([['line', [null, value]]], { decimals })).toBe(shown);
});
