import { writeFigure } from './writeFigure';

test.each([
  [74.505, 2, '74.51'],
  [-74.505, 2, '-74.51'],
  [74.5049, 2, '74.50'],
  [15210, 0, '15210'],
  [0.000001, 6, '0.000001'],
])('%d with %d decimals reads "%s"', (value, decimals, text) => {
  expect(writeFigure(value, decimals)).toBe(text);
});
