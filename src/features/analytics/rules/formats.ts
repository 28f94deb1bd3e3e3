import { AppConstants } from '@/constants/appConstants';
import { dayjs } from '@/utils/dayjs';
import { formatDecimal, readDecimal } from '@/utils/decimals';
import { readDate } from '@/utils/readDate';

import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';

const MIDNIGHT = 'T00:00:00.000Z';

/** A date on the device's calendar; the empty text for what is none. */
export function formatDate(date: string | Date | undefined, pattern: string) {
  const time = date ? readDate(date) : Number.NaN;
  return Number.isNaN(time) ? '' : dayjs(time).format(pattern);
}

/** "YYYY-MM-DD". A day that the services wrote as midnight UTC is that day in every zone. */
export const toCalendarDay = (date: string | Date | undefined) =>
  typeof date === 'string' && (date.endsWith(MIDNIGHT) || /^\d{4}-\d\d-\d\d$/.test(date))
    ? date.slice(0, 10)
    : formatDate(date, AppConstants.CALENDAR_DATE_FORMAT);

/** A day as the services take it; nothing gives the empty text. */
export function getFormattedDate(date: string | Date | undefined) {
  const day = toCalendarDay(date);
  return day && `${day}${MIDNIGHT}`;
}

/** Costs and ownership are reckoned once a year. */
export const formatAsOfDate = (asOfDate: string | undefined, dataType?: string) =>
  formatDate(
    asOfDate,
    dataType === TYPES.PRODUCTION_COSTS || dataType === TYPES.PRODUCTION_OWNERSHIP
      ? AppConstants.YEAR_FORMAT
      : AppConstants.DATE_INPUT_FORMAT,
  );

/** Exactly zero has no decimals. */
export const numberConversion = (value: number | string | undefined, decimals: number) =>
  formatDecimal(value, (figure) => (figure === 0 ? '0' : figure.toFixed(decimals)));

/** 0.1 and 0.2 make 0.3: sums are shown as they are. */
export const roundSum = (sum: number) => Math.round(sum * 1e8) / 1e8;

/** What is no figure counts as nothing. */
export const addUp = (values: readonly unknown[]) =>
  roundSum(values.reduce<number>((total, value) => total + (readDecimal(value) ?? 0), 0));
