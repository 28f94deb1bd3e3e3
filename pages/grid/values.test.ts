import { compareSortValues, createSortReader, getCellText, getLocalTime, readDate } from './values';

const column = { headerName: '' };

test.each([
  // Texts keep every digit that the service sent.
  ['70.10', column, '70.10'],
  ['1,234.5000', column, '1,234.5000'],
  ['NA', column, 'NA'],
  // Numbers are written out, without the noise of binary fractions.
  [70.19999999999999, column, '70.2'],
  [-0.1 - 0.2, column, '-0.3'],
  [1234567.891, column, '1234567.891'],
  [0.0000001, column, '0.0000001'],
  [-0, column, '0'],
  [null, column, ''],
  [['Crude Oil', null, 'Gas'], column, 'Crude Oil, Gas'],
  // A column with fixed decimals rounds the decimal number, not its binary neighbour.
  ['12.3456', { ...column, decimals: 3 }, '12.346'],
  [1.0005, { ...column, decimals: 3 }, '1.001'],
  ['-1.0005', { ...column, decimals: 3 }, '-1.001'],
  ['5', { ...column, decimals: 3 }, '5.000'],
  ['N/A', { ...column, decimals: 3 }, 'N/A'],
])('%j is shown as it should be', (value, def, text) => {
  expect(getCellText(value, def)).toBe(text);
});

test.each([
  ['numbers in texts', ['9.5', '10.25', '-3', '1,200'], ['-3', '9.5', '10.25', '1,200']],
  [
    'prices with units',
    ['9 USD/BBL', '81.25 USD/BBL', '101.5$'],
    ['9 USD/BBL', '81.25 USD/BBL', '101.5$'],
  ],
  [
    'dates of the user',
    ['2/1/2026', '12/31/2025', '10/2/2025'],
    ['10/2/2025', '12/31/2025', '2/1/2026'],
  ],
  ['contracts', ['Feb-26', 'Dec-25', 'Jan-27'], ['Dec-25', 'Feb-26', 'Jan-27']],
  ['numbers, most of them', ['10', 'tba', '9', '-', '-3'], ['-3', '9', '10', 'tba', '-']],
  ['dates, most of them', ['Feb-26', 'Balance', 'Dec-25'], ['Dec-25', 'Feb-26', 'Balance']],
  [
    'months at the turn of a year',
    ['February', 'January', 'December', 'March'],
    ['December', 'January', 'February', 'March'],
  ],
  [
    'days of delivery',
    ['Feb 1-5', 'Jan 10-14', 'Jan 4-8', 'Dec 30-Jan 3', 'Jan 12-16'],
    ['Dec 30-Jan 3', 'Jan 4-8', 'Jan 10-14', 'Jan 12-16', 'Feb 1-5'],
  ],
  [
    'days of delivery that cross a month',
    ['Feb 27-Mar 3', 'Jan 30-Feb 3', 'Feb 26-Mar 2', 'Dec 31-Jan 4'],
    ['Dec 31-Jan 4', 'Jan 30-Feb 3', 'Feb 26-Mar 2', 'Feb 27-Mar 3'],
  ],
  ['months of one year', ['Sep', 'May', 'July'], ['May', 'July', 'Sep']],
  ['names with numbers', ['Dubai M10', 'Dubai M2', 'brent'], ['brent', 'Dubai M2', 'Dubai M10']],
])('%s are sorted by what they mean', (_kind, values, sorted) => {
  const read = createSortReader(
    values.map((value) => ({ value })),
    'value',
    'MDY',
  );
  const known = values.filter((value) => read(value) !== undefined);
  const others = values.filter((value) => read(value) === undefined);
  known.sort((left, right) => compareSortValues(read(left), read(right)));
  expect([...known, ...others]).toEqual(sorted);
});

test.each([
  ['3/2/2026', 'DMY', '2026-02-03T00:00:00.000Z'],
  ['3/2/2026 4:30:05 PM EST', 'MDY', '2026-03-02T16:30:05.000Z'],
  ['12/1/2026 12:05:00 AM EST', 'MDY', '2026-12-01T00:05:00.000Z'],
  ['2026-03-02', 'DMY', '2026-03-02T00:00:00.000Z'],
  ['26 Dec 2023', 'MDY', '2023-12-26T00:00:00.000Z'],
])('%s, written as %s, is %s', (text, dateOrder, moment) => {
  expect(new Date(readDate(text, dateOrder) ?? Number.NaN).toISOString()).toBe(moment);
});

test('the time of an order is that of the user', () => {
  const india = { userUTCOffset: 5.5, userTimeZone: 'IT' };
  const chicago = { userUTCOffset: -6, userTimeZone: 'CT' };
  expect(getLocalTime('2026-03-02T16:29:59.120', india)).toBe('21:59:59 IT');
  expect(getLocalTime('2026-03-02T16:29:59Z', chicago)).toBe('10:29:59 CT');
});
