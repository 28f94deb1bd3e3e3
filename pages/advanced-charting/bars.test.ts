import { type Bar, DAY, toDays } from './bars';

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
