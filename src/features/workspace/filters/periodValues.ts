import type { DatePair } from '@/constants/datePeriod';
import {
  type DateRange,
  getDefaultToAndFromDates,
  getUserClock,
  toLongDateText,
} from '@/utils/dateRanges';
import { type DatePreferences, getDatePattern } from '@/utils/dates';
import { dayjs } from '@/utils/dayjs';
import { DAY, MINUTE } from '@/utils/durations';
import { formatOnDevice } from '@/utils/formatPattern';
import { onceADay } from '@/utils/onceADay';
import { getPickedDay, readDate } from '@/utils/readDate';

import { getDefaultTimePeriod, PeriodFilter } from '../periods';
import type { PeriodEntry, PeriodValue, WidgetFilters } from './types';

const LAST_SECOND = DAY - 1000;

/** From a number of months or years ago to the end of today. */
export const getRangeBack = (
  count: number,
  unit: 'month' | 'year',
  today: dayjs.Dayjs,
): DatePair => [toLongDateText(today.subtract(count, unit)), toLongDateText(today.endOf('day'))];

/** The same all day, so that a widget can tell whether the user has changed it. */
export const getFiveYearsTimePeriod = onceADay((now) => getRangeBack(5, 'year', now));

export const toUTCText = (date: string | number) =>
  dayjs.utc(readDate(date)).format('YYYY-MM-DDTHH:mm:ss[Z]');

const isPair = (period: PeriodValue): period is DatePair => typeof period[0] === 'string';

export const getPeriodEntries = (period: PeriodValue = []) => (isPair(period) ? [] : period);

export const toCustomPeriod = (value: DatePair): PeriodEntry => ({
  label: PeriodFilter.CUSTOM,
  value,
  type: PeriodFilter.CUSTOM,
});

/** The chosen entry. Two dates without a preset are a custom period. */
export const getChosenPeriod = (period: PeriodValue = []): PeriodEntry | undefined =>
  isPair(period) ? toCustomPeriod(period) : period.at(0);

/** Both ends of the period, when it is a custom one. */
export function getCustomRange(period?: PeriodValue): DatePair | undefined {
  const value = getChosenPeriod(period)?.value;
  return typeof value === 'object' ? value : undefined;
}

export const isSameDays = (one: DatePair, other: DatePair) =>
  one.every((date, end) => getPickedDay(date) === getPickedDay(other[end]));

/**
 * The two dates as days of the device. A picked one stays the written day, wherever the device is by
 * now. A range that was saved in UTC goes from the start of a day to the end of another in the user's
 * time zone, and on the device's clock these may fall on neighbouring days.
 */
export function toDeviceDays([from, to]: DatePair, preferences: DatePreferences): DatePair {
  const toDay = (date: string, timeOfDay: number) => {
    const clock = getUserClock(readDate(date), preferences);
    if (Number.isNaN(clock)) return date;
    const isSavedEnd = date.endsWith('Z') && clock % DAY === timeOfDay;
    const day = isSavedEnd ? clock : getPickedDay(date);
    return dayjs(readDate(dayjs.utc(day).format('YYYY-MM-DD'))).format();
  };
  return [toDay(from, 0), toDay(to, LAST_SECOND)];
}

/** From the start of the first day to the end of the second, at the user's offset. */
export const getDayRange = (pair: DatePair, preferences: DatePreferences): DateRange =>
  getDefaultToAndFromDates(toDeviceDays(pair, preferences), preferences);

/** The period in a search for heards; the last week without one. */
export function getDate(period: PeriodValue | undefined, preferences: DatePreferences): DateRange {
  const value = getChosenPeriod(period)?.value;
  if (typeof value === 'object') return getDayRange(value, preferences);
  if (value) return [value, toUTCText(Date.now())];
  return [String(getDefaultTimePeriod(preferences)[0].value), dayjs().format()];
}

/** Whether nothing new belongs to a period any more. One that ended a moment ago reaches to now. */
export const isOver = (end: string) => readDate(end) < Date.now() - MINUTE;

export function constructHeardsDates(
  { filters }: { filters: WidgetFilters },
  preferences: DatePreferences,
) {
  const [customStartDate, customEndDate] = getDate(filters.period, preferences);
  return { customStartDate, customEndDate };
}

/** Both days as the user's culture writes them; a text that is not a date stays as it is. */
export const formatCustomRange = (pair: DatePair, preferences: DatePreferences) =>
  toDeviceDays(pair, preferences)
    .map((date) => formatOnDevice(date, getDatePattern(preferences.culture)) || date)
    .join(' - ');
