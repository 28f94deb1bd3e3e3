import { type Bar, DAY, isAboveZero, toDays } from './bars';

const toBar = (time: number, value: number): Bar => ({
  time,
  open: value,
  high: value + 1,
  low: value - 1,
  close: value,
  volume: 2,
});

test('the hours of a day become their average, and days stay as they are', () => {
  const hours = [3, 7, 8, 30].map((hour, index) => toBar((hour * DAY) / 24, 10 * (index + 1)));
  expect(toDays(hours)).toEqual([
    { time: 0, open: 10, high: 31, low: 9, close: 20, volume: 6 },
    toBar(DAY, 40),
  ]);
  const days = [toBar(0, 1), toBar(DAY, 2)];
  expect(toDays(days)).toBe(days);
});

test('a price that was once below zero can stand on a logarithmic scale on all other days', () => {
  const bars = [5, 5, -3, 5, 5].map((value, day) => toBar(day, value));
  const isPossible = (from: number, to: number) => isAboveZero(bars, { from, to });
  expect([isAboveZero(bars), isPossible(0, 2), isPossible(2, 9)]).toEqual([false, false, false]);
  expect([isPossible(0, 1), isPossible(3, 9), isPossible(6, 9)]).toEqual([true, true, true]);
  expect([isAboveZero(bars.slice(3)), isAboveZero([])]).toEqual([true, true]);
});
