import { runInZone } from '@/testing/runInZone';

import {
  addMonths,
  clampDate,
  getFirstWeekday,
  getMonthDays,
  getWeekdays,
  hasAllowedDay,
} from './calendarDays';

/** The column of the first day of the month, and the number of days. */
const measure = (culture: string, year: number, month: number) => {
  const days = getMonthDays({ year, month: month - 1 }, getFirstWeekday(culture));
  return [days.indexOf(days.find((day) => day !== null) ?? null), days.filter(Boolean).length];
};

test.each([
  // The first of February 2024 was a Thursday.
  ['en-US', 'Sunday', 4, 29],
  ['pt-BR', 'Sunday', 4, 29],
  ['es-ES', 'Monday', 3, 29],
  ['zh-CN', 'Monday', 3, 29],
  ['ar-AE', 'Monday', 3, 29],
  ['fa-IR', 'Saturday', 5, 29],
])('weeks in %s begin on %s', (culture, weekday, gaps, length) => {
  const [first] = getWeekdays(getFirstWeekday(culture));
  expect(first?.toLocaleDateString('en', { weekday: 'long' })).toBe(weekday);
  expect(measure(culture, 2024, 2)).toEqual([gaps, length]);
});

test('leap years, and months that end a year', () => {
  expect([2000, 2023, 2100].map((year) => measure('en-US', year, 2)[1])).toEqual([29, 28, 28]);
  expect(addMonths({ year: 2024, month: 0 }, -1)).toEqual({ year: 2023, month: 11 });
  expect(addMonths({ year: 2024, month: 11 }, 1)).toEqual({ year: 2025, month: 0 });
});

test('the limits are shown as days, and returned as times', () => {
  const bounds = {
    minimumDate: new Date(2024, 1, 10, 18),
    maximumDate: new Date(2024, 1, 20, 6),
  };
  const allowed = [9, 10, 20, 21].map((day) => new Date(2024, 1, day, 12));
  expect(allowed.map((day) => hasAllowedDay(day, day, bounds))).toEqual([false, true, true, false]);
  expect(allowed.map((day) => clampDate(day, bounds))).toEqual([
    bounds.minimumDate,
    bounds.minimumDate,
    bounds.maximumDate,
    bounds.maximumDate,
  ]);
});

test.each(['UTC', 'Asia/Kolkata', 'America/New_York'])('a day stays the same in %s', (TZ) => {
  const program = `
    const { moveToDay, getMonthDays } = require('./src/components/calendar/calendarDays');
    const { getDefaultRange, readPeriod } = require('./src/components/filters/periodRange');
    const { getPeriodName } = require('./src/utils/periods');
    const { dayjs } = require('./src/utils/dayjs');
    const { readDate } = require('./src/utils/readDate');
    const now = Date.UTC(2024, 1, 29, 12);
    Date.now = () => now;
    const RealDate = Date;
    globalThis.Date = class extends RealDate {
      constructor(...inputs) { inputs.length ? super(...inputs) : super(now); }
    };
    const shown = new Date(readDate('12/26/2023'));
    // Clocks in New York went forward on the tenth.
    const march = getMonthDays({ year: 2024, month: 2 }, 0).filter(Boolean);
    return [
      dayjs(shown).format('MM/DD/YYYY'),
      march.map((day) => moveToDay(shown, day).getDate()).join() === march.map((_, i) => i + 1).join(),
      getPeriodName(getDefaultRange(now)),
      getPeriodName(readPeriod('YTD', now)),
      getPeriodName(readPeriod(30, now)),
      dayjs(readDate(readPeriod(['2023-12-02T01:00:00+09:00', '2023-12-10T23:00:00-10:00'], now)[1])).format('MM/DD/YYYY'),
    ];`;
  expect(runInZone(TZ, program)).toEqual([
    '12/26/2023',
    true,
    '28 Feb 2019 - 29 Feb 2024',
    '01 Jan 2024 - 29 Feb 2024',
    '30 Jan 2024 - 29 Feb 2024',
    '12/10/2023',
  ]);
});
