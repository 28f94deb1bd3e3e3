import { formatFacetData } from '@/features/analytics/filterItems';
import { runInZone } from '@/testing/runInZone';

import { getTimeSeriesDataQuery } from './analyticsQueries';
import { getVisibleAndOrderedColumnDefs } from './columns';
import { areArraysOfObjectsEqual } from './comparisons';
import { getWathlistPeriodRangeByFilterType } from './pricePeriods';
import { toSavedDay } from './savedDays';

const now = new Date(2025, 2, 5).getTime();

test.each([
  ['None', '', '', true, 0],
  ['One Month', '', '', false, 0],
  ['Custom Range', '2025-03-01T10:00', '2025-03-15T10:00', true, 15],
  ['Custom Range', '2025-03-05T12:00:00.000Z', '2025-03-05T12:00:00.000Z', true, 1],
  ['Custom Range', '2025-03-01T10:00', '2025-03-16T10:00', false, 0],
  ['Custom Range', '2025-03-01T10:00', '2025-03-03T09:00', true, 2],
  ['Custom Range', 'soon', '2025-03-03T09:00', false, 0],
])('"%s" from "%s" to "%s" gives its price columns', (period, start, end, valid, count) => {
  const range = getWathlistPeriodRangeByFilterType(period, start, end, now);
  expect([range.valid, range.data.length]).toEqual([valid, count]);
});

test.each([
  ['a day that is kept in every time zone', '2025-03-01T12:00:00.000Z', '20250301'],
  ['a point in time that others save', new Date(2025, 2, 1).toISOString(), '20250301'],
])('a custom range starts with %s', (_form, start, rowDate) => {
  const end = toSavedDay(new Date(2025, 2, 4).toISOString());
  const { data } = getWathlistPeriodRangeByFilterType('Custom Range', start, end, now);
  expect([data[0]?.rowDate, data.at(-1)?.rowDate]).toEqual([rowDate, '20250304']);
});

test.each(['Pacific/Honolulu', 'Europe/London', 'Pacific/Auckland'])(
  'a device in %s saves the picked day, and reads that of another one',
  (TZ) => {
    const program = `
    const { readSavedDay, toSavedDay } = require('./src/features/workspace/helpers/savedDays');
    return [
      toSavedDay(new Date(2026, 2, 29).toISOString()),
      readSavedDay('2026-12-31T12:00:00.000Z').format('YYYY-MM-DD'),
    ];`;
    expect(runInZone(TZ, program)).toEqual(['2026-03-29T12:00:00.000Z', '2026-12-31']);
  },
);

test('saved columns keep their place while their day is in the range; new days come last', () => {
  const { data } = getWathlistPeriodRangeByFilterType('Rolling 5 Days', '', '', now);
  const saved = ['Price20250227', 'Price20250301', 'Price'].map((value, order) => ({
    label: value,
    value,
    visible: value === 'Price',
    order,
  }));
  const definitions = [{ headerName: 'Price', field: 'Price' }];
  const columns = getVisibleAndOrderedColumnDefs(definitions, saved.reverse(), data);
  expect(columns.map(({ headerName, hide }) => [headerName, hide])).toEqual([
    ['Price 1 Mar 2025', true],
    ['Price', false],
    ['Price 28 Feb 2025', false],
    ['Price 2 Mar 2025', false],
    ['Price 3 Mar 2025', false],
    ['Price 4 Mar 2025', false],
  ]);
});

test('a data set is searched by provider or data type, sector and facets', () => {
  const entry = (name: string, ...values: string[]) => ({
    [name]: { name, value: values.map((value) => ({ value })) },
  });
  const dataSet = {
    ...entry('Provider', 'P'),
    ...entry('Sector', 'S'),
    ...entry('Geography', 'a', 'b'),
    ...entry('period', 'One Year'),
    facetFields: [{ Name: 'Geography' }, { Name: 'period' }],
  };
  expect(getTimeSeriesDataQuery(dataSet)).toBe(
    'provider: "P"  and sector: "S" and Geography IN ("a","b")',
  );
  expect(getTimeSeriesDataQuery(entry('DataType', 'D'))).toBe('datatype: "D" ');

  // Records without a value belong to "all", too; "old" is no longer offered.
  const select = (...values: string[]) =>
    formatFacetData([{ key: 'Geography', values, allValues: ['a', 'b'], isVisible: true }]);
  for (const values of [
    ['a', 'b'],
    ['b', 'old', 'a'],
  ]) {
    expect(getTimeSeriesDataQuery({ ...dataSet, ...select(...values) })).toBe(
      'provider: "P"  and sector: "S"',
    );
  }
  expect(getTimeSeriesDataQuery({ ...dataSet, ...select('a', 'old') })).toMatch(
    /IN \("a","old"\)$/,
  );
});

test('lists of records are equal in any order, but not with a record twice', () => {
  expect(areArraysOfObjectsEqual([{ a: 1, b: 2 }, { a: 3 }], [{ a: 3 }, { b: 2, a: 1 }])).toBe(
    true,
  );
  expect(areArraysOfObjectsEqual([{ a: 3 }, { a: 3 }], [{ a: 3 }, { a: 1 }])).toBe(false);
});
