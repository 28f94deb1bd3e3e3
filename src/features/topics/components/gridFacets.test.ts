import { applyGridFilterModel, BLANKS, gridFacetHelpers } from './gridFacets';

const { dataToFacets, facetValuesToFilterModel, filterModelToFacetValues, changeValue } =
  gridFacetHelpers;
const preferences = { culture: 'en-GB', utcOffset: 0, timeZoneAbbreviation: 'UTC' } as const;
const rows = [
  { Symbol: 'A', Description: 'Oman', Currency: 'USD', Price: 100, Note: '' },
  { Symbol: 'B', Description: 'Dubai', Currency: '', Price: 9 },
  { Symbol: 'C', Description: 'Dubai', Price: 0, PublishedDate: '2024-03-05T14:05:09Z' },
];

test('the columns that hold anything become facets with sorted, distinct values', () => {
  const columns = ['Description', 'Price', 'Note', 'PublishedDate'].map((column) => ({
    column,
    title: `Own ${column}`,
  }));
  const facets = dataToFacets(rows, preferences, columns);
  expect(facets.map((facet) => [facet.DisplayName, facet.Values.map((v) => v.Value)])).toEqual([
    ['Name', ['Dubai', 'Oman']],
    ['Own Price', ['9', '100', BLANKS]],
    ['Published Date', [BLANKS, '05/03/2024 14:05:09 UTC']],
  ]);
});

test('a price that moves stays in sight, and only what was unticked is hidden', () => {
  const model = facetValuesToFilterModel({ Price: ['9', '100'] }, rows, preferences);
  const later = rows.map((row) => (row.Symbol === 'B' ? { ...row, Price: 9.5 } : row));
  expect(applyGridFilterModel(model, later, preferences).map((row) => row.Symbol)).toEqual([
    'A',
    'B',
  ]);
  expect(filterModelToFacetValues(model, dataToFacets(later, preferences))).toEqual({
    Price: ['9.5', '100'],
  });
});

test.each([
  [{ Currency: [BLANKS] }, ['B', 'C'], [null]],
  [{ Price: ['9'], Description: ['Dubai'] }, ['B'], [9]],
  [{}, ['A', 'B', 'C'], undefined],
])('the choice %j means the same to the list and to the grid page', (choice, codes, values) => {
  const model = facetValuesToFilterModel(choice, rows, preferences);
  expect(applyGridFilterModel(model, rows, preferences).map((row) => row.Symbol)).toEqual(codes);
  expect(Object.values(changeValue(model, BLANKS, null))[0]?.values).toEqual(values);
});
