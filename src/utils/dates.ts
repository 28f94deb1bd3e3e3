import { AppConstants } from '@/constants/appConstants';
import type { UserPreferences } from '@/constants/userPreferences';
import { translator } from '@/i18n/translator';
import { getOwn } from '@/utils/getOwn';

import { cultureDateFormats } from './cultureDateFormats';
import { dayjs } from './dayjs';
import { HOUR } from './durations';
import { formatOnDevice, formatPattern } from './formatPattern';
import { type DateInput, getCalendarDay, readDate } from './readDate';
import { getUserOffset, getZoneName } from './zoneOffsets';

const RELATIVE_HOURS = 22;

/** What dates read of the user's preferences. */
export type DatePreferences = Partial<
  Pick<UserPreferences, 'culture' | 'utcOffset' | 'timeZone' | 'timeZoneAbbreviation'>
>;

export type DateFormatOptions = {
  /** Pattern of what stands before the date. */
  prefixFormat?: string;
  /** Pattern of what stands after the date; the time of day unless given. */
  postfixFormat?: string;
  /** Ends the text with the abbreviation of the user's time zone. */
  useTimezone?: boolean;
  /** Takes the user's offset from UTC in place of the device's. */
  useUtsOffset?: boolean;
};

/** The pattern of a day in the user's culture, such as "D/M/YYYY". */
export const getDatePattern = (culture = '') =>
  getOwn(cultureDateFormats, culture) ?? AppConstants.MOC_DATE_FORMAT;

/** The pattern of a time of day in the user's culture. */
export const getTimePattern = (culture = '', seconds = ':ss') =>
  culture === 'en-US' ? `h:mm${seconds} A` : `HH:mm${seconds}`;

/** The date and time as the user's culture writes them; what is no date comes back unchanged. */
export function formatDateByCulture(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
  { prefixFormat = '', postfixFormat, useTimezone, useUtsOffset }: DateFormatOptions = {},
): string {
  if (!date) return '';
  const time = readDate(date);
  if (Number.isNaN(time)) return String(date);

  const { culture = '' } = preferences;
  const timePattern = postfixFormat ?? getTimePattern(culture);
  const pattern = `${prefixFormat} ${getDatePattern(culture)} ${timePattern}`.trim();
  const text = useUtsOffset
    ? formatPattern(time, pattern, getUserOffset(preferences, time))
    : formatOnDevice(date, pattern);
  return useTimezone ? `${text} ${getZoneName(preferences, time)}` : text;
}

/** "3 hours ago" or "in 2 days", in the language of the interface. */
export const getDistanceFromNow = (time: number, now: number): string =>
  dayjs(time).locale(translator.locale.slice(0, 2)).from(now);

/** From January to December, in the language of the interface; "MMM" gives short names. */
export function getMonthNames(pattern: 'MMM' | 'MMMM' = 'MMM'): readonly string[] {
  const { months = [], monthsShort } = dayjs.Ls[translator.locale.slice(0, 2)] ?? {};
  if (pattern === 'MMMM') return months;
  return monthsShort ?? months.map((name) => name.slice(0, pattern.length));
}

/**
 * "3 hours ago" for the last day, and the date after that. Nothing was published in the future: there
 * the device's clock is slow, if only by a second.
 */
export function getRelativeTimestamp(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
  now: number,
  options: DateFormatOptions = { useUtsOffset: true, useTimezone: true },
): string {
  const time = date ? Math.min(readDate(date), now) : Number.NaN;
  const hoursAgo = Math.trunc((now - time) / HOUR);
  return hoursAgo < RELATIVE_HOURS
    ? getDistanceFromNow(time, now)
    : formatDateByCulture(date, preferences, options);
}

/** Compares the calendar days on which the dates fall on this device. */
export const isDateSameOrBefore = (date: DateInput, other: DateInput): boolean =>
  getCalendarDay(date) <= getCalendarDay(other);

/** Minutes and seconds of a recording: "2:05". Whole hours are left out. */
export const getFormatedTimeFromSecond = (seconds: number): string =>
  dayjs.utc(seconds * 1000).format('m:ss');
