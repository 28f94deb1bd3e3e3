import { DAY, getFirstSpan } from './bars';
import { findIndexOn, getLastDays, listEmptyDays, withDaysAhead } from './days';

const toTime = (date: string) => Date.parse(`${date}Z`) / 1000;
const toDates = (days: readonly { time: number }[]) =>
  days.map(({ time }) => new Date(time * 1000).toISOString().slice(0, 10));

/** The working days of November and of December, as far as the 28th. */
const price = Array.from({ length: 58 }, (_, day) => ({
  time: toTime('2026-11-01') + day * DAY,
})).filter(({ time }) => new Date(time * 1000).getUTCDay() % 6 > 0);
const forecast = Array.from({ length: 24 }, (_, month) => ({
  time: Date.UTC(2026, month) / 1000,
}));
/** Dated by the end of its flow, beyond a weekend. */
const gas = price.map(({ time }) => ({ time: time + 3 * DAY }));
const now = toTime('2026-12-28T15:00');

test.each([
  { count: 0, step: 1, days: 365 },
  { count: 900, step: 1, days: 365 },
  { count: 20, step: 365, days: 19 * 365 },
  { count: 60, step: 365, days: 23 * 365 },
])('$count values, $step days apart, open with $days days in view', ({ count, step, days }) => {
  const bars = Array.from({ length: count }, (_, place) => ({ time: place * step * DAY }));
  expect(getFirstSpan(bars)).toBe(days * DAY);
});

test.each([
  { title: 'a price before its forecast', series: [price, forecast], end: '2026-12-28' },
  { title: 'a forecast before its price', series: [forecast, price], end: '2026-12-28' },
  { title: 'a forecast alone', series: [forecast], end: '2027-12-01' },
  {
    title: 'a price beside gas that flows until Thursday',
    series: [price, gas],
    end: '2026-12-31',
  },
])('a month of $title ends on $end', ({ series, end }) => {
  const { from, to } = getLastDays(series, 31 * DAY, now);
  expect(toDates([{ time: to }])).toEqual([end]);
  expect(to - from).toBe(31 * DAY);
});

test('all days reach from the first value to the last forecast', () => {
  const { from, to } = getLastDays([price, forecast], Infinity, now);
  expect(toDates([{ time: from }, { time: to }])).toEqual(['2026-01-01', '2027-12-01']);
});

test('a month of a forecast is as wide as a month of prices', () => {
  const all = [...price, ...forecast, ...listEmptyDays([price, forecast])];
  const count = (month: string) =>
    new Set(toDates(all).filter((date) => date.startsWith(month))).size;
  expect(['2026-03', '2026-12', '2027-03', '2027-11'].map(count)).toEqual([23, 23, 23, 22]);
  expect(listEmptyDays([price, price.slice(9)])).toEqual([]);

  // Holidays are no gap.
  const paused = (days: number) => [...price.slice(0, 10), ...price.slice(10 + days)];
  expect(listEmptyDays([paused(4)])).toEqual([]);
  expect(listEmptyDays([paused(20)])).toEqual(price.slice(10, 30));
});

test('a study that runs ahead does so on working days, or from month to month', () => {
  expect(toDates(withDaysAhead(price.slice(0, 20), 22)).slice(-3)).toEqual([
    '2026-11-27',
    '2026-11-30',
    '2026-12-01',
  ]);
  expect(toDates(withDaysAhead(forecast, 26)).slice(-2)).toEqual(['2028-01-01', '2028-02-01']);
});

test('a value holds until the next one is due, and not for ever', () => {
  expect(findIndexOn(forecast, toTime('2026-02-20'))).toBe(1);
  expect(findIndexOn(price, toTime('2027-01-02'))).toBe(price.length - 1);
  expect(findIndexOn(price, toTime('2027-03-01'))).toBe(-1);
});
