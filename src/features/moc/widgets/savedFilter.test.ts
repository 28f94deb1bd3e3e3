import { readSavedFilter, toSavedFilter } from './savedFilter';

const kinds = ['All', 'MOCPositionChart', 'MOCConvergenceChart'] as const;

test.each(kinds)('a widget of %s reads back the market and the day that it has saved', (kind) => {
  const filter = { marketMOC: 'EU BFOE', datePicker: '05/02/2024', isCumulative: true };
  const saved = toSavedFilter(kind, filter);

  expect(saved.selectedDate).toBe('2024-05-02T00:00:00Z');
  expect(readSavedFilter(kind, { widgetId: 'tab', ...saved })).toEqual({
    ...filter,
    isCumulative: kind === 'MOCPositionChart' || undefined,
  });
});

test.each(kinds)('a widget of %s that shows today saves no day', (kind) => {
  const saved = toSavedFilter(kind, { marketMOC: 'EU BFOE', datePicker: '', isCumulative: false });

  expect(saved.selectedDate).toBe('');
  expect(readSavedFilter(kind, { widgetId: 'tab', ...saved }).datePicker).toBeUndefined();
});

test.each(kinds)('a widget of %s finds no filter in what it cannot read', (kind) => {
  const odd = { filters: { market: {} }, selFilters: [], selectedFilters: 3, selectedDate: 'soon' };
  const { marketMOC, datePicker } = readSavedFilter(kind, { widgetId: 'tab', ...odd });

  expect([marketMOC, datePicker]).toEqual([undefined, undefined]);
});
