import { dayjs } from '@/utils/dayjs';

/** A calendar day, "2025-03-07": the same in every time zone, and in order when sorted as text. */
export type Day = string;

export type DayRange = { fromDate: Day; toDate: Day };

/** The day with which a date of the service begins, whatever time and zone follow. */
export function toDay(date: string): Day | undefined {
  const day = date.slice(0, 10);
  return dayjs.utc(day, 'YYYY-MM-DD', true).isValid() ? day : undefined;
}

export const isClosed = (day: Day, holidays: readonly Day[]) =>
  [0, 6].includes(dayjs.utc(day).day()) || holidays.includes(day);

/** If the start is after the end, the end is moved too. */
export const withStart = ({ toDate }: DayRange, fromDate: Day): DayRange => ({
  fromDate,
  toDate: fromDate > toDate ? fromDate : toDate,
});

/**
 * The keys of a curve on every day of a range on which it was assessed, such as "ABC_3/07/2025".
 */
export function listDatedSymbols(
  curveCode: string,
  { fromDate, toDate }: DayRange,
  holidays: readonly Day[],
) {
  const first = dayjs.utc(fromDate);
  return Array.from({ length: dayjs.utc(toDate).diff(first, 'day') + 1 }, (_, index) =>
    first.add(index, 'day'),
  )
    .filter((day) => !isClosed(day.format('YYYY-MM-DD'), holidays))
    .map((day) => `${curveCode}_${day.format('M/DD/YYYY')}`);
}
