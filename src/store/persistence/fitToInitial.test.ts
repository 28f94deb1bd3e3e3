import { fitToInitial } from './fitToInitial';

const initial = { rows: [], filters: { sectors: [], period: 30 }, chosen: null };
const lived = {
  rows: [1],
  filters: { sectors: ['LNG'], period: ['from', 'to'] },
  chosen: { id: 1 },
};

test('a slice that fits comes back itself', () => {
  expect(fitToInitial(initial, lived)).toBe(lived);
});

test('members that a slice lacks are added', () => {
  expect(fitToInitial(initial, { rows: [1], filters: { sectors: null } })).toEqual({
    ...initial,
    rows: [1],
  });
});

test.each([null, 'text', [], { ...lived, rows: {} }, { ...lived, filters: { sectors: 'LNG' } }])(
  '%j gives way to the initial state',
  (stored) => {
    expect(fitToInitial(initial, stored)).toBe(initial);
  },
);
