import { listDatedSymbols, toDay, withStart } from './curveDays';

const holidays = ['2025-03-10', '2025-02-28'];

test.each([
  ['2025-03-07', '2025-03-11', ['ABC_3/07/2025', 'ABC_3/11/2025']],
  ['2025-02-27', '2025-03-04', ['ABC_2/27/2025', 'ABC_3/03/2025', 'ABC_3/04/2025']],
  ['2024-12-31', '2025-01-01', ['ABC_12/31/2024', 'ABC_1/01/2025']],
  ['2025-03-10', '2025-03-10', []],
])('from %s to %s a curve is plotted on its open days', (fromDate, toDate, symbols) => {
  expect(listDatedSymbols('ABC', { fromDate, toDate }, holidays)).toEqual(symbols);
});

test.each([
  ['2025-03-01T00:00:00', '2025-03-01'],
  ['2025-03-01T23:30:00-05:00', '2025-03-01'],
  ['2025-02-30', undefined],
  ['', undefined],
])('the day of %p is %p', (date, day) => expect(toDay(date)).toBe(day));

test.each([
  ['2025-03-03', '2025-03-05'],
  ['2025-03-07', '2025-03-07'],
])('a start on %s ends on %s', (fromDate, toDate) => {
  const range = { fromDate: '2025-03-04', toDate: '2025-03-05' };
  expect(withStart(range, fromDate)).toEqual({ fromDate, toDate });
});
