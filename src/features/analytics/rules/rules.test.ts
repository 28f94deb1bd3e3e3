import type { AnalyticsFacet, DataSeries, FilterValues, TabChange } from '../types';
import { getFirstFilters, getTradeFlowDefaultFiltersByType } from './defaultFilters';
import { differsFromDefaults } from './differsFromDefaults';
import { mergeFilterResponse } from './facets';
import { getAvailableFrequencies, getLowestFrequency } from './frequencies';
import { mergeRows } from './mergePages';
import { getFiltersQuery } from './queries';
import { getGroupedTimeSeriesDataForCSR } from './riskGroups';
import { getAnalyticsFacetPayload, readSavedFilters } from './savedFilters';
import { findSeries } from './seriesIndex';
import { changeTabs } from './tabs';

const facet = (Name: string, ...values: string[]): AnalyticsFacet => ({
  Name,
  Values: values.map((Value) => ({ Value })),
});

const facets = [
  facet('Geography', 'A', 'B', 'c'),
  facet('SupplyTypeName', 'Crude', 'NGL'),
  facet('ReferenceYear', '2025', '2026'),
];

test.each<[string, FilterValues, string]>([
  [
    'Supply',
    { Period: ['2024-01-01', ''], Frequency: 'Short Term', Geography: ['A', 'B'] },
    'frequency : "Short Term" and geography IN ("A","B") and ',
  ],
  [
    'Supply',
    { Geography: ['A', 'B', 'c'], SupplyTypeName: ['NGL'] },
    'supplyTypeName : "NGL" and ',
  ],
  // One of them is no longer offered.
  ['Supply', { SupplyTypeName: ['NGL', 'Peat'] }, 'supplyTypeName IN ("NGL","Peat") and '],
  ['Electricity Demand', { Frequency: 'Hourly', Load: 'peak', Geography: [] }, ''],
  ['Inventory', { Geography: ['A'] }, ''],
])('the query of %s with %j', (dataType, filters, query) => {
  expect(getFiltersQuery(filters, dataType, facets)).toBe(query);
});

test('trade flows open with the present month, which is dated by its first day', () => {
  jest.useFakeTimers({ now: new Date(2027, 1, 10) });
  const { Period } = getTradeFlowDefaultFiltersByType('LNG', 'Flow Volume', undefined, facets);
  jest.useRealTimers();
  expect(Period).toEqual(['2027-02-01', '2027-02-10']);
});

test('a saved choice returns with its dates and presets, and without unknown values', () => {
  const chosen = {
    Period: ['2024-01-01'],
    supplytypename: [],
    Geography: [],
    referenceyear: '2023',
    Colour: ['red'],
  };
  const saved = getAnalyticsFacetPayload(chosen, facets);
  expect(saved[0]?.Values).toEqual([{ checked: true, Value: '2024-01-01T00:00:00.000Z' }]);
  expect(readSavedFilters(saved, 'Production Costs', facets)).toEqual({
    Period: ['2024-01-01', ''],
    SupplyTypeName: ['Crude'],
    // None of the presets is offered.
    Geography: [],
    ReferenceYear: '2023',
  });
});

test('a cost is in the money of the latest year, this year and the next, unless another is chosen', () => {
  const first = getFirstFilters('Production Costs', facets);
  expect(first.ReferenceYear).toBe('2026');
  expect(getAnalyticsFacetPayload(first, facets)).toEqual([]);
  expect(getAnalyticsFacetPayload({ ReferenceYear: '2025' }, facets)).toHaveLength(1);
});

test.each<[string, FilterValues, boolean]>([
  ['Price Forecast', {}, false],
  ['Price Forecast', { Geography: ['c', 'A', 'B'] }, false],
  ['Price Forecast', { Geography: ['A'] }, true],
  ['Price Forecast', { Period: ['', '2030-01-01'] }, true],
  ['Price Forecast', { Frequency: 'Long Term' }, true],
  ['Supply', {}, false],
  ['Supply', { SupplyTypeName: ['Crude'] }, true],
  ['Production Costs', { ReferenceYear: '2025' }, true],
])('the filter of %s with %j is active: %s', (dataType, change, isActive) => {
  const chosen = { ...getFirstFilters(dataType, facets), ...change };
  expect(differsFromDefaults(chosen, facets, { sector: 'LNG', dataType }, undefined)).toBe(
    isActive,
  );
});

test('facets of several sources offer each value once', () => {
  expect(mergeFilterResponse([facet('UOM', 'k b')], [facet('uom', 'KB', '%')])).toEqual([
    facet('UOM', 'k b', '%'),
  ]);
});

const row = (key: string, value: number, ...dates: string[]) => ({
  key,
  data: dates.map((date) => ({ date, value })),
});

test.each([
  ['Demand', ['c', 'b', 'd', 'a']],
  ['Electricity Demand', ['a', 'b', 'c', 'd']],
  ['Doe', ['d', 'c', 'b', 'a']],
])('pages of %s join without a date twice', (dataType, dates) => {
  const pages = [row('K1', 1, 'c', 'b'), row('K1', 1, 'd', 'a'), row('K10', 1), row('K1', 2, 'd')];
  expect(pages.reduce<DataSeries[]>((held, page) => mergeRows(held, [page], dataType), [])).toEqual(
    [row('K1', 1, ...dates), row('K10', 1)],
  );
});

test('merging a page does not read the earlier values', () => {
  const first = mergeRows([], [row('K', 1, 'a')], 'Doe');
  const held = mergeRows(first, [row('K', 1, 'b')], 'Doe');
  const get = jest.fn();
  for (const point of held[0]?.data ?? []) Object.defineProperty(point, 'date', { get });

  expect(mergeRows(held, [row('K', 1, 'c')], 'Doe')[0]?.data).toHaveLength(3);
  expect(get).not.toHaveBeenCalled();
});

test('series are found in every list that pages have made, also those that differ in case only', () => {
  const first = mergeRows([], [row('K1', 1, 'a'), row('k1', 2, 'a')], 'Demand');
  const second = mergeRows(first, [row('k1', 2, 'b'), row('K2', 3, 'b')], 'Demand');

  expect(second).toEqual([row('K1', 1, 'a'), row('k1', 2, 'a', 'b'), row('K2', 3, 'b')]);
  expect([first, second].map((rows) => findSeries(rows, 'k2')?.key)).toEqual([undefined, 'K2']);
  expect([first, second].map((rows) => findSeries(rows, 'k1'))).toEqual([first[0], second[0]]);
});

test('the present risk of a country is the newest score of each series, and the index has every day', () => {
  const scores = ['North', 'South'].map((hashKey) => ({
    hashKey,
    geography: ['Iraq'],
    metadata: { factor: 'Unrest' },
  }));
  const values = [
    { key: 'North', data: [...row('', 2, '2026-12-25').data, ...row('', 7, '2026-12-18').data] },
    { key: 'South', data: [...row('', 3, '2026-12-18').data, { date: '2026-12-25', value: '' }] },
  ];
  const getTotals = (view: string) =>
    getGroupedTimeSeriesDataForCSR(scores, values, view).map(({ groupName, Values }) => [
      groupName,
      ...Values.map(({ Total }) => Total),
    ]);
  expect(getTotals('Current Risk Scores')).toEqual([['Iraq', 5]]);
  expect(getTotals('Global Risk Index')).toEqual([
    ['2026-12-18', 10],
    ['2026-12-25', 2],
  ]);
});

test('tabs of like names are numbered, and renumbered when one closes', () => {
  const add = (name: string, editable = true): TabChange => ({
    actionType: 'add',
    item: { name, editable },
  });
  const tabs = [add('Price Forecast', false), add('Price'), add('Price')].reduce(changeTabs, []);
  const namesAfter = (key?: string) =>
    changeTabs(tabs, { actionType: 'remove', item: { key } }).map(({ name }) => name);

  expect(namesAfter('9')).toEqual(['Price Forecast', 'Price (1)', 'Price (2)']);
  expect(namesAfter('2')).toEqual(['Price Forecast', 'Price (1)']);
  expect(namesAfter()).toEqual(['Price Forecast']);
});

test('a series can only become coarser than the finest of its data set', () => {
  const finest = getLowestFrequency(['Monthly', 'weekly', 'Annual']);
  expect(getAvailableFrequencies(finest)).toEqual(['Monthly', 'Quarterly', 'Annual']);
  expect(getAvailableFrequencies('Yearly')).toEqual([]);
});
