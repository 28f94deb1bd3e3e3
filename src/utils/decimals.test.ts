import { floorDecimal, formatDecimal, writeDecimals } from './decimals';

test('prices with two or three decimals keep all digits', () => {
  const prices = Array.from({ length: 400_001 }, (_, index) => (index - 200_000) / 1000);
  expect(prices.filter((price) => floorDecimal(price, 3) !== price)).toEqual([]);
});

test.each([
  [64.1009, 64.1],
  [-64.1001, -64.101],
  [1e-7, 0],
  [-1e-7, -0.001],
])('%d is rounded down to %d', (number, rounded) => {
  expect(floorDecimal(number, 3)).toBe(rounded);
});

test.each([null, undefined, '', ' ', 'N/A', '0x10', '1e999', 'Infinity', Number.NaN, true, [[]]])(
  '%p is no figure',
  (value) => expect(formatDecimal(value, String)).toBe('NA'),
);

test.each([
  [-0.004, 2, '0.00'],
  [-0.4, 0, '0'],
  [-0.006, 2, '-0.01'],
  [-10, 1, '-10.0'],
])('%d with %d decimals is written "%s"', (number, places, text) => {
  expect(writeDecimals(number, places)).toBe(text);
});
