import { AppConstants } from '@/constants/appConstants';
import type { PlotPoint } from '@/features/charts/chartPageTypes';
import { formatPattern } from '@/utils/formatPattern';

import { listEmptyDays } from '../advanced-charting/days';

const { MONTH_NAMES } = AppConstants;

/** All years of a seasonal chart are drawn over one leap year, so that 29 February has a place. */
const LEAP_YEAR = 2000;

const two = (value: number) => String(value).padStart(2, '0');

/** Turns "Jan-07" into a day of that year; any other day stays as it is. */
export function toDay(time: string): string {
  const [, name = '', day] = /^([A-Z][a-z]{2})-(\d\d)$/.exec(time) ?? [];
  const month = (MONTH_NAMES as readonly string[]).indexOf(name) + 1;
  return month > 0 ? `${LEAP_YEAR}-${two(month)}-${day}` : time;
}

/** All days of that year. */
export const getSeasonDays = () =>
  Array.from({ length: 366 }, (_, day) =>
    new Date(Date.UTC(LEAP_YEAR, 0, day + 1)).toISOString().slice(0, 10),
  );

/** The days of long pauses, which would else have no width. */
export const getGaps = (series: readonly (readonly string[])[]) =>
  listEmptyDays(
    series
      .filter(({ length }) => length > 1)
      .map((days) => days.map((day) => ({ time: Date.parse(day) / 1000 }))),
  ).map(({ time }) => new Date(time * 1000).toISOString().slice(0, 10));

/** The points in order, one per day (the last), as the charting library requires. */
export function toPlot(points: readonly PlotPoint[]): PlotPoint[] {
  const byDay = new Map(points.map(({ time, value }) => [toDay(time), value]));
  return [...byDay]
    .map(([time, value]) => ({ time, value }))
    .sort((one, other) => (one.time < other.time ? -1 : 1));
}

export const partsOf = (day: string) => day.split('-').map(Number) as [number, number, number];

/** The day in the pattern of the user's culture. */
export const writeDate = (day: string, pattern: string) =>
  formatPattern(Date.parse(day), pattern, 0);

/** Writes days without their year in the language of the interface, such as "05 Mar". */
export function createSeasonalDayWriter(language: string) {
  // In English the day comes first, as in the rest of the app.
  const format = new Intl.DateTimeFormat(language === 'en' ? 'en-GB' : language, {
    day: '2-digit',
    month: 'short',
    timeZone: 'UTC',
  });
  return (day: string) => format.format(Date.parse(day));
}

/** The day a number of months earlier; the last day of the month if that month is too short. */
export function subtractMonths(day: string, months: number): string {
  const [year, month, date] = partsOf(day);
  const lastOfMonth = new Date(Date.UTC(year, month - months, 0));
  lastOfMonth.setUTCDate(Math.min(date, lastOfMonth.getUTCDate()));
  return lastOfMonth.toISOString().slice(0, 10);
}

/** The largest number of decimals among the values. */
export function countDecimals(points: readonly PlotPoint[]): number {
  let decimals = 0;
  for (const { value } of points) {
    const text = String(value);
    const point = text.indexOf('.');
    if (point >= 0) decimals = Math.max(decimals, text.length - point - 1);
  }
  return Math.min(decimals, 8);
}
