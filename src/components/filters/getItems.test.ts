import { COMMON_FILTERS } from '@/hub/names';

import { getItems } from './getItems';
import { getSummary } from './getSummary';

const { Facets, Period, Keyword } = COMMON_FILTERS;
const facets = [
  { Name: 'Commodity', Values: [] },
  undefined,
  { Name: 'Geography', Values: [] },
  { Name: 'SortBy', Values: [] },
  { Name: undefined, Values: [] },
];

test.each([
  [[Facets, Period, Keyword, Period], [], 'Commodity Geography SortBy Timeframe Keyword'],
  [[Period], ['Geography', 'Nothing', Period], 'Geography Timeframe Commodity SortBy'],
])('%j ordered by %j', (filters, orderBy, names) => {
  const items = getItems({ filters, facets, orderBy });
  expect(items.map(({ Name }) => Name).join(' ')).toBe(names);
});

test('without a list of filters, all are offered except the facets', () => {
  expect(getItems({ filters: [], facets })).toHaveLength(8);
});

test('each row names its chosen values', () => {
  const names = Array.from({ length: 25 }, (_, index) => `N${index}`);
  const items = getItems({ filters: [Facets, Period, COMMON_FILTERS.Commodity], facets });
  const read = (...[filters, chosen]: [Parameters<typeof getSummary>[1], object]) =>
    items.map((item) =>
      getSummary(item, filters, { ...chosen }, Date.parse('2024-03-05T00:00:00')),
    );

  expect(read({}, {})).toEqual(['All', 'All', 'Date', 'All', undefined]);
  expect(
    read(
      { period: ['2024-02-29', '2024-03-01'], commodity: [] },
      { Commodity: names, SortBy: 'Relevance' },
    ),
  ).toEqual([
    names.slice(0, 20).join(', '),
    'All',
    'Relevance',
    '29 Feb 2024 - 01 Mar 2024',
    'All',
  ]);
  expect(read({ period: ['2024-02-29', ''] }, {})[3]).toBe('All');
  // Only the start was picked, two days ago.
  expect(read({ period: ['2024-02-29', 'Sun Mar 03 2024 23:59:59 GMT+0000'] }, {})[3]).toBe(
    '29 Feb 2024 - 05 Mar 2024',
  );
});
