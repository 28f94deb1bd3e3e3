import { dayjs } from '@/utils/dayjs';

import { EnumTimeFilter } from '../periods';
import { readSavedDay } from './savedDays';

/** The column of a watchlist widget that shows the closing prices of one day. */
export type PricePeriodHeader = {
  /** "20250305" */
  rowDate: string;
  /** "Price 5 Mar 2025" */
  label: string;
  /** "Price20250305", under which the rows carry that day's price. */
  priceField: string;
};

export const MAX_PRICE_RANGE_DAYS = 14;
const ROLLING_DAYS = 5;

/** The days before today. */
const getWatchlistPeriodValue = (now: dayjs.Dayjs) => ({
  startDateMoment: now.subtract(ROLLING_DAYS, 'day').startOf('day'),
  endDateMoment: now.subtract(1, 'day').endOf('day'),
});

const getCustomPeriodValue = (start: string, end: string) => ({
  startDateMoment: readSavedDay(start),
  endDateMoment: readSavedDay(end),
});

/** Only the rolling days and a custom range give price columns. */
function getPeriodStartEndValue(
  period: string | undefined,
  start: string,
  end: string,
  now: dayjs.Dayjs,
) {
  switch (period) {
    case EnumTimeFilter.FIVE_DAY:
      return getWatchlistPeriodValue(now);
    case EnumTimeFilter.CUSTOM:
      return getCustomPeriodValue(start, end);
    default:
      return undefined;
  }
}

/** The start and each day after it, at its time of day, up to the end. */
function getDatesInRange(start: dayjs.Dayjs, end: dayjs.Dayjs) {
  const days: dayjs.Dayjs[] = [];
  while (!start.add(days.length, 'day').isAfter(end)) days.push(start.add(days.length, 'day'));
  return days;
}

/** The price columns for the history setting of a watchlist widget. */
export function getWathlistPeriodRangeByFilterType(
  period: string | undefined,
  startText = '',
  endText = '',
  now: number,
): { valid: boolean; data: PricePeriodHeader[] } {
  if (period === EnumTimeFilter.NONE) return { valid: true, data: [] };
  const range = getPeriodStartEndValue(period, startText, endText, dayjs(now));
  if (!range) return { valid: false, data: [] };
  const { startDateMoment: start, endDateMoment: end } = range;
  const valid = !start.isAfter(end) && end.diff(start, 'day') <= MAX_PRICE_RANGE_DAYS;
  const data = (valid ? getDatesInRange(start, end) : []).map((day) => {
    const rowDate = day.format('YYYYMMDD');
    return { rowDate, label: `Price ${day.format('D MMM YYYY')}`, priceField: `Price${rowDate}` };
  });
  return { valid, data };
}
