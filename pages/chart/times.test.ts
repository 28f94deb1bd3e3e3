import { countDecimals, createSeasonalDayWriter, subtractMonths, toPlot } from './times';

test('points come in order, one for a day, and the days of all years in one leap year', () => {
  const points = [
    { time: 'Mar-05', value: 3 },
    { time: 'Feb-29', value: 1 },
    { time: 'Feb-29', value: 2 },
  ];
  expect(toPlot(points)).toEqual([
    { time: '2000-02-29', value: 2 },
    { time: '2000-03-05', value: 3 },
  ]);
});

test.each([
  ['en', '05 Mar'],
  ['es', '05 mar'],
  ['zh', '3月05日'],
])('a day without its year in the language "%s" is %s', (language, written) => {
  expect(createSeasonalDayWriter(language)('2000-03-05')).toBe(written);
});

test.each([
  ['2024-03-31', 1, '2024-02-29'],
  ['2024-05-31', 3, '2024-02-29'],
  ['2024-01-10', 12, '2023-01-10'],
  ['2024-02-29', 36, '2021-02-28'],
])('%s less %i months is %s', (day, months, earlier) => {
  expect(subtractMonths(day, months)).toBe(earlier);
});

test.each([
  [[78.4, 78.43, 79], 2],
  [[31.835, 31], 3],
  [[9777], 0],
  [[0.1 + 0.2], 8],
])('the prices %p have %i decimals', (values, decimals) => {
  expect(countDecimals(values.map((value) => ({ time: '', value })))).toBe(decimals);
});
