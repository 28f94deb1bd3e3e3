import { calculate, convert, type Series } from './series';

const toSeries = (currency: string, uom: string, value: number): Series => ({
  name: `${currency}/${uom}`,
  description: '',
  currency,
  uom,
  decimals: 2,
  getBars: () => [{ day: 0, prices: [value] }],
});

const euros = toSeries('EUR', 'MT', 500);
const dollars = toSeries('USD', 'MT', 700);

test.each([
  ['the same terms', [euros, euros], {}, 'EUR/MT'],
  ['two currencies', [euros, dollars], {}, 'N/A/N/A'],
  ['two units', [dollars, toSeries('USD', 'KG', 0.7)], {}, 'USD/N/A'],
  ['two currencies in dollars', [euros, dollars], { currency: 'USD' }, 'USD/MT'],
])('a calculation over %s', (_name, operands, terms, expected) => {
  const formula = {
    shortKey: 'UC_9',
    name: 'Pair',
    symbols: operands.map(({ name }) => name),
    type: 'Average',
    currency: 'N/A',
    uom: 'N/A',
    shiftBy: '0',
    ...terms,
  };
  const series = calculate(formula, operands);
  expect(`${series?.currency}/${series?.uom}`).toBe(expected);
});

test.each([
  ['Fuel oil 3.5% FOB Med cargo', 6.35],
  ['Naphtha C+F Japan', 8.9],
  ['Gasoline Eurobob FOB ARA barge', 8.35],
  ['ULSD 10 ppm CIF NWE cargo', 7.45],
  ['Gasoil 10 ppm FOB Singapore', 7.45],
  ['Jet CIF NWE cargo', 7.88],
])('a tonne of %s has %d barrels', (goods, barrels) => {
  const tonne = { ...toSeries('USD', 'MT', 100 * barrels), sector: 'Refined Products', goods };
  expect(convert(tonne, { uom: 'BBL' })?.getBars()[0]?.prices[0]).toBeCloseTo(100, 3);
});
