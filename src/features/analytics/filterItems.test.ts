import { sanitizeFilterResponse } from './filterItems';

test('as-of dates are days with the newest first, and other values are in order, if they have a name', () => {
  const facet = (Name: string, ...values: string[]) => ({
    Name,
    Values: values.map((Value) => ({ Value })),
  });
  const items = sanitizeFilterResponse([
    facet('AsOf', '01/05/2024 00:00:00', 'latest', '03/01/2024 00:00:00', '2024-02-29T00:00:00Z'),
    facet('Region', 'B', '', 'a'),
    facet('Grade', ' '),
  ]);
  expect(items.map(({ allValues }) => allValues)).toEqual([
    ['01 Mar 2024', '29 Feb 2024', '05 Jan 2024', 'latest'],
    ['a', 'B'],
  ]);
});
