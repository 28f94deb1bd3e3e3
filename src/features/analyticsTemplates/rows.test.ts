import { toggleCode } from './chartSelection';
import { getFactorRows, getNetImportRows, writeValue } from './details/valueRows';
import { describeSeries } from './rowTexts';

const series = {
  hashKey: 'K',
  uom: 'BBL',
  currency: 'USD',
  geography: ['Europe', 'Norway'],
  metadata: { view: 'High', padd: 'PADD1', productName: 'Jet' },
};

test.each([
  ['Price Forecast', 'Europe, USD, MT'],
  ['priceforecast_altview', 'Europe, USD, MT, High'],
  ['Doe', 'Europe, BBL,PADD1'],
  ['Demand', 'Jet'],
  ['constructor', '-'],
])('a series of %s reads "%s"', (dataType, text) => {
  expect(describeSeries(series, dataType, { uom: 'MT', currency: '' })).toBe(text);
});

test.each([
  [['A'], 'B', 'Demand', ['A', 'B']],
  [['A'], 'B', 'Doe', ['B']],
  [['A', 'B'], 'A', 'Demand', ['B']],
  [['A'], 'A', 'Demand', undefined],
])('the chart of %j with %s switched in %s', (selected, code, dataType, next) => {
  expect(toggleCode(selected, code, dataType)).toEqual(next);
});

test('weekly stocks have two decimals, and a missing one is not zero', () => {
  expect([3, '', 0].map((value) => writeValue(value, 'Doe'))).toEqual(['3.00', '', '0.00']);
});

test('a region of net imports opens only with two origins or more', () => {
  const origin = (date: string) => ({ date, value: 1 });
  const [flow] = getNetImportRows(
    {
      date: '2024-03-01',
      value: 3,
      regionNameToList: ['A', 'B', 'C'],
      categories: [{ date: 'Net' }],
      flowValues: { Net: { A: 2, B: 1 } },
      regionTotals: { A: 2, B: 1, C: 0 },
      subTotalData: { Net: { A: [origin('X'), origin('Y')], B: [origin('X')] } },
    },
    true,
  );
  expect(
    flow.subTotalData?.map(({ date, value, hasSubTotal }) => [date, value, hasSubTotal]),
  ).toEqual([
    ['A', 2, true],
    ['B', 1, false],
    ['C', undefined, false],
  ]);
});

test('a country shows its own score of a factor, and beneath it those of all that have one', () => {
  const libya = { groupName: 'Libya', Values: [{ Factor: 'Unrest', Total: -1.5 }] };
  const [unrest] = getFactorRows(libya, [
    { groupName: 'Iraq', Values: [{ Factor: 'Unrest', Total: 1.5 }] },
    { groupName: 'Oman', Values: [{ Factor: 'Export', Total: 9 }] },
    libya,
  ]);
  expect(unrest.value).toBe('-1.50');
  expect(unrest.subTotalData?.map(({ date, value }) => `${date} ${value}`)).toEqual([
    'Iraq 1.50',
    'Libya -1.50',
    'Total 0',
  ]);

  const week = { groupName: '2026-12-25', Values: libya.Values };
  expect(getFactorRows(week, [week])[0]?.subTotalData).toHaveLength(1);
});
