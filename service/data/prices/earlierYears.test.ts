import { createPrices } from './createPrices';

const prices = createPrices(1, Date.UTC(2027, 1, 10));

test.each(['PCA123', 'PCX001', 'GEG137', 'GEG248', 'MTL137'])(
  '%s has twelve years, without a day twice, and its record in the first six',
  (code) => {
    const history = prices.find(({ symbol }) => symbol === code)?.history ?? [];
    const days = history.map(({ day }) => day);
    expect(new Date(days[0] ?? 0).getUTCFullYear()).toBe(2015);
    expect(days).toEqual([...new Set(days)].sort((one, other) => one - other));
    const record = Math.max(...history.map(({ value }) => value));
    const found = history.find(({ value }) => value === record);
    expect(found?.day).toBeLessThan(Date.UTC(2021, 0));
  },
);
