/*
 * Checks how a saved calculation finds its place among the series, how its name survives a
 * layout's trip through JSON, and which currency and unit a calculated history gets. The states
 * come from the same functions that the chart uses. Only the page's texts and the client are
 * replaced.
 */
import type { Client } from '../charting/client';
import { withSavedCurve } from './calculations';
import { withSeries } from './changes';
import { createDatafeed } from './datafeed';
import { createLegendEntries } from './legendEntries';
import { createSeries } from './scene';
import { emptyState, readState } from './state';

jest.mock('../charting/page', () => ({ texts: { calculationDeleted: 'deleted' } }));

test.each([
  ['takes the place of the unsaved one', 'AGGREGATE_1', ['PCA123', 'CALC']],
  ['is added if no chart has shown it', undefined, ['PCA123', 'AGGREGATE_1', 'CALC']],
  ['of another chart stays away', 'AGGREGATE_2', ['PCA123', 'AGGREGATE_1']],
])('a saved calculation %s', (_case, symbol, keys) => {
  // No other series is needed: withSavedCurve looks only for the key in symbol, and AGGREGATE_2 is
  // not in this state, so the third case gets it back unchanged.
  const state = ['PCA123', 'AGGREGATE_1'].reduce(
    (all, key) => withSeries(all, { key }),
    emptyState,
  );
  const { series } = withSavedCurve(state, { shortKey: 'CALC', symbol });
  expect(series.map(({ key }) => key)).toEqual(keys);
});

test('a saved layout still knows the name of a calculation that has been deleted', () => {
  const saved = withSavedCurve(emptyState, { shortKey: 'UC_765251DD', name: 'Basket' });
  const state = readState(JSON.parse(JSON.stringify(saved))) ?? emptyState;
  const scene = { series: createSeries(state, () => 'unknown'), studies: [] };
  const presses = { getDay: () => 0, onSeries: jest.fn(), onStudy: jest.fn() };
  expect(createLegendEntries(scene, [], presses)).toMatchObject([
    { label: 'Basket', note: 'deleted' },
  ]);
});

// In the second case both units are MT, yet the total has none, because a unit counts only once
// the currencies agree.
test.each([
  { title: 'like prices', other: ['USD', 'MT'], unit: ['USD', 'MT'] },
  { title: 'prices in another currency', other: ['EUR', 'MT'], unit: ['N/A', 'N/A'] },
  { title: 'prices in another unit', other: ['USD', 'BBL'], unit: ['USD', 'N/A'] },
])('the total of $title has the unit that all of them have', async ({ other, unit }) => {
  const terms = [['USD', 'MT'], other];
  // Each read takes the last terms that are left, so A gets the varied ones and B gets USD and MT.
  const read = async () => {
    const [currency, uom] = terms.pop() ?? [];
    return { symbol: { name: '', description: '', currency, uom, decimals: 2 }, bars: [] };
  };
  const { loadHistory } = createDatafeed({ read } as unknown as Client, '');
  const calculation = { symbols: ['A', 'B'], aggregate: 'Total' };
  const { symbol } = await loadHistory({ key: 'AGGREGATE_1', hue: 0, calculation });
  expect([symbol.currency, symbol.uom]).toEqual(unit);
});
