import { withSavedCurve } from './calculations';
import { emptyState, withSeries } from './state';

test.each([
  ['takes the place of the unsaved one', 'AGGREGATE_1', ['PCA123', 'CALC']],
  ['is added if no chart has shown it', undefined, ['PCA123', 'AGGREGATE_1', 'CALC']],
  ['of another chart stays away', 'AGGREGATE_2', ['PCA123', 'AGGREGATE_1']],
])('a saved calculation %s', (_case, symbol, keys) => {
  const state = ['PCA123', 'AGGREGATE_1'].reduce(
    (all, key) => withSeries(all, { key }),
    emptyState,
  );
  const { series } = withSavedCurve(state, { shortKey: 'CALC', symbol });
  expect(series.map(({ key }) => key)).toEqual(keys);
});
