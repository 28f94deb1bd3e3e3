import { AppConstants } from '@/constants/appConstants';
import { formatDecimal, readDecimal, writeDecimals } from '@/utils/decimals';
import { formatOnDevice } from '@/utils/formatPattern';

import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';

const MIDNIGHT = 'T00:00:00.000Z';

/** A date on the device's calendar; an empty text for anything else. */
export const formatDate = (date: string | Date | undefined, pattern: string) =>
  date ? formatOnDevice(date, pattern) : '';

/** "YYYY-MM-DD". A day that the services wrote as midnight UTC is that day in every zone. */
export const toCalendarDay = (date: string | Date | undefined) =>
  typeof date === 'string' && /^\d{4}-\d\d-\d\d(T00:00:00(\.0+)?Z)?$/.test(date)
    ? date.slice(0, 10)
    : formatDate(date, AppConstants.CALENDAR_DATE_FORMAT);

/** A day as the services expect it; an empty text when there is none. */
export function getFormattedDate(date: string | Date | undefined) {
  const day = toCalendarDay(date);
  return day && `${day}${MIDNIGHT}`;
}

/** Costs and ownership are calculated once a year. */
export const formatAsOfDate = (asOfDate: string | undefined, dataType?: string) =>
  formatDate(
    toCalendarDay(asOfDate),
    dataType === TYPES.PRODUCTION_COSTS || dataType === TYPES.PRODUCTION_OWNERSHIP
      ? AppConstants.YEAR_FORMAT
      : AppConstants.DATE_INPUT_FORMAT,
  );

/** Exactly zero has no decimals. */
export const numberConversion = (value: number | string | undefined, decimals: number) =>
  formatDecimal(value, (figure) => (figure === 0 ? '0' : writeDecimals(figure, decimals)));

/** Sums are not rounded on screen, so 0.1 and 0.2 must give 0.3. */
export const roundSum = (sum: number) => Math.round(sum * 1e8) / 1e8;

/** Values that are not numbers count as 0. */
export const addUp = (values: readonly unknown[]) =>
  roundSum(values.reduce<number>((total, value) => total + (readDecimal(value) ?? 0), 0));
