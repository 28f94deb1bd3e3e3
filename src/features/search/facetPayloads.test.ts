import type { Facet } from '@/constants/filters';
import { getQueryFacets } from '@/records/facets/searchFacets';

import {
  constructAnalyticsApiFacetFilter,
  constructApiFacetFilter,
  constructSavedSearchApiFacetFilter,
  deepSortFilters,
} from './facetPayloads';
import { initialFilters } from './initialFilters';

const facet = (Name: string, ...values: string[]): Facet => ({
  Name,
  Values: values.map((Value) => ({ Value, Count: 1 })),
});
const facets = [facet('Commodity', 'A', 'B'), facet('Currency', 'USD', 'EUR')];

test.each([
  [{}, []],
  [{ Currency: ['USD'] }, ['A', 'B', 'USD']],
  [{ Currency: [] }, ['A', 'B']],
])('with the choice %j a request selects %j', (chosen, selected) => {
  const values = constructApiFacetFilter(chosen, facets).flatMap(({ value }) => value);
  expect(values).toHaveLength(4);
  expect(values.filter(({ Selected }) => Selected).map(({ Name }) => Name)).toEqual(selected);
});

test('facets go out under their keys', () => {
  const entries = ['Frequency', 'Geography', 'Commodity', 'Topics'].map((field) => ({ field }));
  expect(getQueryFacets(entries).map(({ field }) => field)).toEqual([
    'Assessment_Frequency',
    'geography',
    'Commodity',
    undefined,
  ]);
  const sets = [facet('DataType', 'P', 'Q'), facet('UOM', 'kt')];
  expect(constructAnalyticsApiFacetFilter({}, sets)).toEqual([]);
  expect(constructAnalyticsApiFacetFilter({ DataType: ['Q'] }, sets)).toEqual([
    { key: 'Provider', values: ['Q'] },
    { key: 'UOM', values: ['kt'] },
  ]);
});

test('a saved search holds the ticked branches, its period and its keyword', () => {
  const tree = { Name: 'Geography', Values: [{ Value: 'Europe', Child: [{ Value: 'Italy' }] }] };
  const filters = { period: ['', ''], keyword: 'k' } as const;
  expect(
    constructSavedSearchApiFacetFilter(
      { Geography: ['Italy'] },
      [...facets, tree],
      filters,
      'news',
    ),
  ).toMatchObject([
    { Key: 'commodity', Values: [] },
    { Key: 'Currency', Values: [{ checked: false }, { checked: false }] },
    { Key: 'geography', Values: [{ checked: false, Child: [{ Value: 'Italy', checked: true }] }] },
    { Key: 'period', Values: [{ Value: ['', ''] }] },
    { Key: 'keyword', Values: [{ Value: 'k' }] },
  ]);
});

test('a saved search of upstream documents keeps its well, and no period', () => {
  const filters = {
    period: ['2024-01-01', '2024-02-01'],
    custom: { wellIdentifier: '42' },
  } as const;
  const [, ...rest] = constructSavedSearchApiFacetFilter(
    {},
    [facet('Geography')],
    filters,
    'upstreamDocuments',
  );
  expect(rest).toEqual([
    { Key: 'wellIdentifier', Values: [{ Value: '42', checked: true, Count: 0 }] },
  ]);
});

test.each([
  ['reports as they are stored', initialFilters.marketReports, { custom: [false] }, true],
  ['profiles as they are stored', initialFilters.profiles, {}, true],
  ['another order', { Topics: ['b', 'a'] }, { Topics: ['a', 'b'] }, true],
  [
    'another time of day',
    { period: ['2024-03-05T10:00:00', ''] },
    { period: ['2024-03-05', ''] },
    true,
  ],
  [
    'the other end of a period',
    { period: ['2024-03-05', ''] },
    { period: ['', '2024-03-05'] },
    false,
  ],
  ['saved reports only', initialFilters.marketReports, { custom: { showFavorite: true } }, false],
  ['another keyword', { keyword: 'ab' }, { keyword: 'ba' }, false],
] as const)('filters compared with %s', (_name, one, other, isSame) => {
  const [first, second] = [one, other].map((filters) => JSON.stringify(deepSortFilters(filters)));
  expect(first === second).toBe(isSame);
});

test('in China the usual news count as chosen', () => {
  expect(deepSortFilters({ 'Content Type': ['Flash'] }, true)).toEqual({
    'Content Type': ['Flash', 'News', 'Promo', 'Top News'],
  });
});
