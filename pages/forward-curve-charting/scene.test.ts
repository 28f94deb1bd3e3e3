import { createRows } from './scene';

test('each column of a file names its day once, in an order that everybody reads alike', () => {
  const symbol = { name: 'ABC', description: 'Brent', unit: 'USD/BBL', decimals: 2 };
  const [row] = createRows(
    ['ABC', 'ABC_4/12/2026'].map((key, hue) => ({
      spec: { key, hue },
      curve: { key, symbol, day: 0, contracts: [{ symbol: '', name: '', month: 0, value: 70 }] },
    })),
  );
  expect(row).toEqual({
    Contract: 'Jan 1970',
    'ABC|Brent USD/BBL 1970-01-01 : close': '70.00',
    'ABC_2026-04-12|Brent USD/BBL : close': '70.00',
  });
});
