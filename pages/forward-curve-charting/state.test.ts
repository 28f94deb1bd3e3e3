import { emptyState, readState, withAnchor, withCompared } from './state';

test('a new anchor takes the place of the old one on all its days, and other curves keep their colours', () => {
  const state = withCompared(emptyState, ['ABC', 'XYZ', 'ABC_3/07/2025', 'XYZ', 'DEF']);
  expect(withAnchor(state, 'DEF').curves).toEqual([
    { key: 'DEF', hue: 0 },
    { key: 'XYZ', hue: 1 },
  ]);
});

test.each([null, 'text', {}, { series: [{ key: 'ABC' }] }, { curves: [{ key: '' }, 3] }])(
  '%j is no state',
  (value) => expect(readState(value)).toBeUndefined(),
);
