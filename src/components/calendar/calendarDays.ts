import { getWeekStartByLocale } from 'weekstart';

/** A month, counted as `Date` does: January is 0, and 12 is the next January. */
export type Month = { year: number; month: number };

export type DateBounds = { minimumDate?: Date | null; maximumDate?: Date | null };

/** The cells of a month, row by row; null where a neighbouring month has its days. */
export type MonthDays = (Date | null)[];

const DAYS_A_WEEK = 7;

/** The number of the weekday, from Sunday as 0, that a culture puts first. */
export const getFirstWeekday = (culture: string): number =>
  // The Emirates moved their weekend in 2022.
  culture === 'ar-AE' ? 1 : getWeekStartByLocale(culture);

/** A date for each weekday, the first one first. */
export const getWeekdays = (firstWeekday: number): Date[] =>
  // The first of October 2023 was a Sunday.
  Array.from({ length: DAYS_A_WEEK }, (_, index) => new Date(2023, 9, 1 + firstWeekday + index));

export const toMonth = (date: Date): Month => ({
  year: date.getFullYear(),
  month: date.getMonth(),
});

/** Turns a month such as 14 or -1 into one from 0 to 11 of the right year. */
export const addMonths = ({ year, month }: Month, count: number): Month =>
  toMonth(new Date(year, month + count, 1));

export function getMonthDays({ year, month }: Month, firstWeekday: number): MonthDays {
  const length = new Date(year, month + 1, 0).getDate();
  const blanks = (new Date(year, month, 1).getDay() - firstWeekday + DAYS_A_WEEK) % DAYS_A_WEEK;
  return [
    ...Array.from({ length: blanks }, () => null),
    ...Array.from({ length }, (_, index) => new Date(year, month, index + 1)),
  ];
}

/** The calendar day as a number that grows with time, whatever the hour. */
export const toDayNumber = (date: Date): number =>
  (date.getFullYear() * 100 + date.getMonth()) * 100 + date.getDate();

export const isSameDay = (date: Date, other: Date): boolean =>
  toDayNumber(date) === toDayNumber(other);

/** Whether any day from the first to the last lies within the bounds, which are days too. */
export const hasAllowedDay = (
  first: Date,
  last: Date,
  { minimumDate, maximumDate }: DateBounds,
): boolean =>
  (!minimumDate || toDayNumber(last) >= toDayNumber(minimumDate)) &&
  (!maximumDate || toDayNumber(first) <= toDayNumber(maximumDate));

/** The nearest moment within the bounds. */
export function clampDate(date: Date, { minimumDate, maximumDate }: DateBounds): Date {
  if (maximumDate && date > maximumDate) return maximumDate;
  return minimumDate && date < minimumDate ? minimumDate : date;
}

/** The same time of day on another day. */
export function moveToDay(date: Date, day: Date): Date {
  const moved = new Date(date);
  moved.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return moved;
}
