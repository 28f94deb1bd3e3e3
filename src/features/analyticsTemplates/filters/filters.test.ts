import { getOfferedFilters } from '@/features/analytics/rules/facets';
import { ANALYTICS_DATA_TYPES, FILTER_NAMES } from '@/features/analytics/templateConstants';
import type { FilterValue, FilterValues } from '@/features/analytics/types';
import { getFilterName } from '@/features/commodityMenu/analyticsFacets';
import { translator } from '@/i18n/translator';

import { getFilterIds, getFilterSubtitle, getFilterTitle, getItems } from './filterItems';
import { getResetFilters, pickFilterSet } from './filterSets';

const facet = (Name: string, ...values: string[]) => ({
  Name,
  Values: values.map((Value) => ({ Value })),
});

test.each<[string, string[], FilterValues, string[]]>([
  ['Demand', ['Sector', 'GradeName', 'PointInTime'], {}, ['KeySector', 'PointInTime', 'Period']],
  ['Doe', ['PointInTime', 'UOM'], {}, ['UOM', 'Period']],
  ['Production Costs', ['ReferenceYear'], {}, ['ReferenceYear']],
  ['Crude Supply Risk', ['Time Period'], { 'Time Period': 'Latest' }, ['Time Period']],
  ['Crude Supply Risk', ['Time Period'], { 'Time Period': 'Custom' }, ['Time Period', 'Period']],
])('the rows of %s with %j and %j', (dataType, names, values, rows) => {
  expect(
    getFilterIds(
      dataType,
      names.map((name) => facet(name)),
      values,
    ),
  ).toEqual(rows.map((row) => `Filter-${row}`));
});

test.each<[string, FilterValue | undefined, string]>([
  ['Geography', undefined, 'All'],
  ['Geography', ['A', 'B'], 'All'],
  ['Geography', ['B', 'A'], 'B, A'],
  ['Geography', [], 'Select Geography'],
  ['Period', ['2024-01-01', ''], '01 Jan 2024'],
  ['Period', ['', ''], ''],
  ['PointInTime', ['2024-06-05T00:00:00.000Z'], '05 Jun 2024'],
  ['PointInTime', [], ''],
  ['Frequency', '', 'All'],
  ['Load', 'peak', 'peak'],
])('%s with %j reads "%s"', (name, value, subtitle) => {
  const [item] = getItems([`Filter-${name}`]);
  expect(getFilterSubtitle(item, getFilterTitle(item, 'Demand'), value, ['A', 'B'])).toBe(subtitle);
});

test.each([
  ['Flow Volume', 'ProductName', 'Producto'],
  ['Crude Supply Risk', 'Period', 'Intervalo de fechas'],
  ['Crude Supply Risk', 'Time Period', 'Periodo'],
])('in Spanish, the row of %s for %s reads "%s"', async (dataType, name, title) => {
  await translator.loadTables();
  translator.setLanguage('es');
  const [item] = getItems([`Filter-${name}`]);
  expect(getFilterTitle(item, dataType)).toBe(title);
  translator.setLanguage('en');
});

test('values of filters that the data type does not have are not handed on', () => {
  expect(pickFilterSet('Demand', { Currency: ['USD'], UOM: [] })).toStrictEqual({ UOM: [] });
});

test.each(Object.values(ANALYTICS_DATA_TYPES).filter((type) => getFilterName(type) !== type))(
  'the sheet of %s keeps what is chosen in each of its rows',
  (dataType) => {
    const asked = getFilterName(dataType).split(',');
    const facets = Object.values(FILTER_NAMES)
      .filter((name) => asked.includes(name.toLowerCase()))
      .map((name) => ({ Name: name, Values: [{ Value: 'A', Count: 1 }] }));
    const rows = getItems(getFilterIds(dataType, getOfferedFilters(facets, dataType), {}));
    const chosen = Object.fromEntries(rows.map(({ filterName }) => [filterName, ['A']]));
    expect(pickFilterSet(dataType, chosen)).toEqual(chosen);
  },
);

test('a reset of electricity demand gives the load with which it opens', () => {
  const template = { sector: 'Power', dataType: 'Electricity Demand' };
  const facets = [facet('Load', 'baseload', 'off_peak', 'peak')];
  expect(getResetFilters(template, undefined, facets).Load).toBe('baseload');
});

test('a reset gives the presets that the market offers, and all values where there are none', () => {
  const facets = [
    facet('Geography', 'Europe'),
    facet('UOM', 'A', 'B'),
    facet('ReferenceYear', '2022', '2023'),
    facet('SupplyTypeName', 'Condensate', 'NGL'),
    facet('SupplySubTypeName', 'Sour', 'Sweet'),
  ];
  expect(
    getResetFilters({ sector: 'Crude Oil', dataType: 'Production Costs' }, undefined, facets),
  ).toStrictEqual({
    UOM: ['A', 'B'],
    Geography: ['Europe'],
    ReferenceYear: '2023',
    SupplyTypeName: ['Condensate'],
    SupplySubTypeName: ['Sour', 'Sweet'],
  });
});
