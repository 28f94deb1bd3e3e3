import type { DatePair, DatePeriod } from '@/constants/datePeriod';
import { isProposedEnd, toLongDateText } from '@/utils/dateRanges';
import { dayjs } from '@/utils/dayjs';
import { DAY } from '@/utils/durations';
import { getCalendarDay, getPickedDay, readDate } from '@/utils/readDate';

/** An empty list stands for no period, as for every filter that has not been set. */
export type StoredPeriod = DatePeriod | readonly [];

/** Whether a period filter shows two dates. A number of days is shown as if nothing were chosen. */
export const hasDates = (period: StoredPeriod): boolean =>
  typeof period === 'string' || (typeof period === 'object' && period.some(Boolean));

/** The same day on this device, if the date was picked in another time zone. */
function keepDay(date: string) {
  const daysOff = (getPickedDay(date) - getCalendarDay(date)) / DAY;
  return daysOff ? dayjs(readDate(date)).add(daysOff, 'day').format() : date;
}

/** The days that a stored period stands for today; nothing when it has an open end. */
export function readPeriod(period: StoredPeriod, today: number): DatePair | undefined {
  const now = dayjs(today);
  if (typeof period === 'string') return [now.startOf('year').format(), now.format()];
  if (typeof period === 'number') return [now.subtract(period, 'day').format(), now.format()];
  const [from, to] = period;
  if (!from || !to) return undefined;
  return [keepDay(from), isProposedEnd(to) ? getDefaultRange(today)[1] : keepDay(to)];
}

/** The last five years, in the form that the services have always got. */
export function getDefaultRange(today: number): DatePair {
  const now = dayjs(today);
  return [toLongDateText(now.subtract(5, 'year')), toLongDateText(now.endOf('day'))];
}
