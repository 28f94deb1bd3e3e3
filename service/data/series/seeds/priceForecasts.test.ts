import { createPrices } from '../../prices/createPrices';

test('the past months of a forecast are the averages of the price, as far as it was known', () => {
  const now = Date.UTC(2026, 7, 12);
  jest.useFakeTimers({ now });
  // Loaded only now, since the forecasts take the prices of that day.
  const { findSeries } = jest.requireActual<typeof import('../catalogue')>('../catalogue');
  const [forecast] = findSeries('priceSymbol: "PCA123" and provider: "Price Forecast Short Term"');
  const readMonth = (month: number, vintage?: string) =>
    forecast?.getPoints({ vintage }).find(({ time }) => time === Date.UTC(2026, month))?.value;

  const price = createPrices(1, now).find(({ symbol }) => symbol === 'PCA123');
  const days = price?.history.filter(({ day }) =>
    new Date(day).toISOString().startsWith('2026-06'),
  );
  const average = (days ?? []).reduce((sum, { value }) => sum + value / (days?.length ?? 0), 0);
  expect(readMonth(5)).toBeCloseTo(average, 1);
  expect(readMonth(5, '2026-07-05')).toBe(readMonth(5));
  expect(readMonth(5, '2026-05-05')).not.toBe(readMonth(5));
});
