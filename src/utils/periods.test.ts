import { getPeriodName } from './periods';

test.each([
  [1, '1 day', '1D'],
  [6, '6 days', '6D'],
  [7, '1 week', '1W'],
  [14, '2 weeks', '2W'],
  [28, '1 month', '1M'],
  [30, '1 month', '1M'],
  [90, '3 months', '3M'],
  [180, '6 months', '6M'],
  [300, '10 months', '10'],
  [365, '1 year', '1Y'],
  [1825, '5 years', '5Y'],
])('%d days: %s, %s', (days, name, shortName) => {
  expect(getPeriodName(days)).toBe(name);
  expect(getPeriodName(days, { useShortSyntax: true })).toBe(shortName);
});

test.each([
  ['YTD', 'YTD'],
  [['2024-03-01', '2024-03-05'], '01 Mar 2024 - 05 Mar 2024'],
  [['2024-03-01', ''], '01 Mar 2024'],
  [['', ''], ''],
  [undefined, undefined],
] as const)('%j: %j', (period, name) => {
  expect(getPeriodName(period, { useShortSyntax: true })).toBe(name);
});
