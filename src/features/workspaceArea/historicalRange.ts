import { dayjs } from '@/utils/dayjs';

const MAX_DAYS = 14;

/** The error in a range of historical prices, if there is one. */
export function findRangeError({ startDate, endDate }: { startDate: string; endDate: string }) {
  const [start, end] = [dayjs(startDate), dayjs(endDate)];
  if (Math.abs(end.diff(start, 'day')) > MAX_DAYS) {
    return `Maximum date range of ${MAX_DAYS} consecutive days are allowed`;
  }
  return start.isAfter(end) ? 'Left value must be less than right' : undefined;
}
