import { AppConstants } from '@/constants/appConstants';
import type { UserPreferences } from '@/constants/userPreferences';
import { getOwn } from '@/utils/getOwn';

import { cultureDateFormats } from './cultureDateFormats';
import { dayjs } from './dayjs';
import { HOUR } from './durations';
import { formatPattern } from './formatPattern';
import { type DateInput, getCalendarDay, getDeviceOffset, readDate } from './readDate';

const RELATIVE_HOURS = 22;

/** What dates read of the user's preferences. */
export type DatePreferences = Partial<
  Pick<UserPreferences, 'culture' | 'utcOffset' | 'timeZoneAbbreviation'>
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

const getUserOffset = ({ utcOffset }: DatePreferences) => (utcOffset ?? 0) * 60;

/** The date and time as the user's culture writes them; what is no date comes back unchanged. */
export function formatDateByCulture(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
  { prefixFormat = '', postfixFormat, useTimezone, useUtsOffset }: DateFormatOptions = {},
): string {
  if (!date) return '';
  const time = readDate(date);
  if (Number.isNaN(time)) return String(date);

  const { culture = '', timeZoneAbbreviation = '' } = preferences;
  const datePattern = getOwn(cultureDateFormats, culture) ?? AppConstants.MOC_DATE_FORMAT;
  const timePattern = postfixFormat ?? (culture === 'en-US' ? 'h:mm:ss A' : 'HH:mm:ss');
  const text = formatPattern(
    time,
    `${prefixFormat} ${datePattern} ${timePattern}`.trim(),
    useUtsOffset ? getUserOffset(preferences) : getDeviceOffset(time),
  );
  return useTimezone ? `${text} ${timeZoneAbbreviation}` : text;
}

/** "3 hours ago" for the last day, and the date after that. */
export function getRelativeTimestamp(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
  options: DateFormatOptions = { useUtsOffset: true, useTimezone: true },
): string {
  const time = date ? readDate(date) : Number.NaN;
  const hoursAgo = Math.trunc((Date.now() - time) / HOUR);
  return hoursAgo < RELATIVE_HOURS
    ? dayjs(time).fromNow()
    : formatDateByCulture(date, preferences, options);
}

/** A date of the analytics services in the user's time zone, and the zone's abbreviation. */
export function convertDateFormat(
  date: DateInput,
  pattern: string | undefined,
  preferences: DatePreferences,
): string {
  const { culture = 'en-US', timeZoneAbbreviation } = preferences;
  const time = readDate(date);
  const text = Number.isNaN(time)
    ? String(date)
    : formatPattern(
        time,
        pattern ?? getOwn(cultureDateFormats, culture) ?? AppConstants.ANALYTICS_DATA_DATE_FORMAT,
        getUserOffset(preferences),
      );
  return `${text} ${timeZoneAbbreviation || 'ET'}`;
}

/** Compares the calendar days on which the dates fall on this device. */
export const isDateSameOrBefore = (date: DateInput, other: DateInput): boolean =>
  getCalendarDay(date) <= getCalendarDay(other);

/** Minutes and seconds of a recording: "2:05". Whole hours are left out. */
export const getFormatedTimeFromSecond = (seconds: number): string =>
  dayjs.utc(seconds * 1000).format('m:ss');
