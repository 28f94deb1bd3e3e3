import { AppConstants } from '@/constants/appConstants';
import { type DatePair, type DatePeriod, FilterTypes } from '@/constants/datePeriod';

import { dayjs } from './dayjs';
import { formatPattern } from './formatPattern';
import { getPickedDay } from './readDate';

const DAYS_A_MONTH = 30.436875;
const DAYS_A_YEAR = 365.2425;

const count = (length: number, unit: string) => `${length} ${unit}${length === 1 ? '' : 's'}`;

/** A number of days in the largest unit that is not yet full: 6 days, 3 weeks, 10 months. */
function writeLength(days: number): string {
  const weeks = Math.round(days / 7);
  const months = Math.round(days / DAYS_A_MONTH);
  if (Math.round(days) < 7) return count(Math.round(days), 'day');
  if (weeks < 4) return count(weeks, 'week');
  if (months < 11) return count(months, 'month');
  return count(Math.round(days / DAYS_A_YEAR), 'year');
}

/** What a period filter shows: "YTD", "01 Mar 2024 - 05 Mar 2024", "3 months" or, short, "3M". */
export function getPeriodName(
  period: DatePeriod | null | undefined,
  { useShortSyntax = false } = {},
): string | undefined {
  if (period === undefined || period === null) return undefined;
  if (period === FilterTypes.YTD) return period;
  if (typeof period === 'number') {
    const length = writeLength(period);
    return useShortSyntax ? length.replace(' ', '').toUpperCase().slice(0, 2) : length;
  }
  return period
    .filter((date) => date)
    .map((date) => formatPattern(getPickedDay(date), AppConstants.DATE_INPUT_FORMAT, 0))
    .join(' - ');
}

const today = dayjs();

/** The last year. Fixed at start, so that analytics can tell whether the user changed it. */
export const AnalyticsDefaultPeriod: DatePair = [
  today.subtract(1, 'year').format(AppConstants.CALENDAR_DATE_FORMAT),
  today.format(AppConstants.CALENDAR_DATE_FORMAT),
];
