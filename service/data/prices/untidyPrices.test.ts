import { createPrices } from './createPrices';
import { describePrice } from './describePrice';

test('the day after a zero has a change, but no percentage', () => {
  const price = createPrices(1, Date.UTC(2027, 1, 10)).find(({ symbol }) => symbol === 'PCA290');
  const days = [0, 0.05].map((value, index) => ({ day: Date.UTC(2027, 1, 9 + index), value }));
  const row = price && describePrice(price, days);
  expect(row).toMatchObject({ DeltaPrice: '0.05', DeltaPercent: '' });
});

/** The rows that a list of prices has at a time, by their codes. */
function listOn(date: string) {
  const untidy = createPrices(1, Date.parse(date)).filter(({ isUntidy }) => isUntidy);
  const rows = untidy.map((price) => describePrice(price, price.history));
  return new Map(rows.map((row) => [row.Symbol, row]));
}

test.each([
  ['a working day', '2027-02-10T20:00Z', '2027-02-10'],
  ['an early morning', '2027-02-10T03:00Z', '2027-02-09'],
  ['a Sunday', '2027-02-14T12:00Z', '2027-02-12'],
  ['a holiday', '2027-01-01T12:00Z', '2026-12-31'],
])('the prices are as untidy on %s', (_name, now, day) => {
  const rows = listOn(now);
  expect(rows.get('PCA290')).toMatchObject({ Price: '0.00', Date: `${day}T00:00:00` });
  expect(rows.get('PCA290')?.DeltaPrice).not.toBe('0.00');
  expect(Number(rows.get('EPW290')?.Price)).toBeLessThan(0);
  expect(rows.get('GEG290')).toMatchObject({ Price: '0.0066', DeltaPrice: '0.0002' });
  expect(rows.get('PCA292')?.Date).toBe('2026-09-30T00:00:00');
});
