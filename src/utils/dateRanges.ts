import { AppConstants } from '@/constants/appConstants';
import type { DatePair } from '@/constants/datePeriod';

import type { DatePreferences } from './dates';
import { dayjs } from './dayjs';
import { DAY, MINUTE } from './durations';
import { type DateInput, getCalendarDay, getDeviceClock, readDate } from './readDate';
import { getUserOffset } from './timeZones';

/** From and to, as the services take them. */
export type DateRange = [from: string, to: string];

type DateDays = [from: number, to: number];

const SECOND = 1000;
/** The "Z" is only a letter here: some services read the time before it as the user's own. */
const WALL_CLOCK = 'YYYY-MM-DDTHH:mm:ss[Z]';

/** What the user's clocks show at that moment, taken as a UTC time. */
export const getUserClock = (time: number, preferences?: DatePreferences) =>
  time + getUserOffset(preferences, time) * MINUTE;

/** The moment at which the user's clocks show what a UTC clock shows at the given one. */
function fromUserClock(clock: number, preferences?: DatePreferences): number {
  const guess = clock - getUserOffset(preferences, clock) * MINUTE;
  const time = clock - getUserOffset(preferences, guess) * MINUTE;
  // Where summer time begins at midnight, the day begins an hour later.
  return getUserClock(time, preferences) === clock ? time : Math.max(guess, time);
}

const startOfDay = (time: number) => Math.floor(time / DAY) * DAY;
const writeWallClock = (time: number) => dayjs.utc(time).format(WALL_CLOCK);
const writeInstant = (time: number) => new Date(time).toISOString();

/** Both calendar days, each as midnight UTC; nothing unless both ends are dates. */
function getDays([from, to]: DatePair): DateDays | undefined {
  const days: DateDays = [getCalendarDay(from), getCalendarDay(to)];
  return days.some(Number.isNaN) ? undefined : days;
}

/** A text without a zone is in UTC. */
const readUTC = (date: DateInput | null | undefined) =>
  date === null || date === undefined ? Number.NaN : readDate(date, { inUTC: true });

/** The last five years, up to the end of the user's day. */
function getLastFiveYears(preferences?: DatePreferences): DateRange {
  const now = dayjs.utc(getUserClock(Date.now(), preferences));
  return [
    now.subtract(5, 'year').startOf('day').format(WALL_CLOCK),
    now.endOf('day').format(WALL_CLOCK),
  ];
}

/** The days of the pair at the user's offset; the last five years without a pair. */
export function getFromDateToDate(pair: DatePair, preferences?: DatePreferences): DateRange {
  const days = getDays(pair);
  if (!days) return getLastFiveYears(preferences);
  return [
    writeInstant(fromUserClock(days[0], preferences)),
    writeInstant(fromUserClock(days[1] + DAY - 1, preferences)),
  ];
}

/** The days of the pair in UTC; the last five years without a pair. */
export function getFromDateToDateWithoutOffset(
  pair: DatePair,
  preferences?: DatePreferences,
): DateRange {
  const days = getDays(pair);
  if (!days) return getLastFiveYears(preferences);
  return [writeWallClock(days[0]), writeWallClock(days[1] + DAY - SECOND)];
}

/** The days of the pair in UTC; empty texts without a pair. */
export function getFromDateToDateEmptyFormat(pair: DatePair): DateRange {
  const days = getDays(pair);
  return days ? [writeInstant(days[0]), writeInstant(days[1] + DAY - 1)] : ['', ''];
}

/** The start of the written day at the user's offset. */
export function getUTCStartDateTime(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
): string {
  const time = readUTC(date);
  if (Number.isNaN(time)) return AppConstants.NOT_ACCOUNTED_TEXT;
  return writeInstant(fromUserClock(startOfDay(time), preferences));
}

/** The last second of that day at the user's offset. */
export function getUTCEndDateTime(
  date: DateInput | null | undefined,
  preferences: DatePreferences,
): string {
  const time = readUTC(date);
  if (Number.isNaN(time)) return AppConstants.NOT_ACCOUNTED_TEXT;
  // East of Greenwich it is the user's day that counts, west of it the written one.
  const day = startOfDay(Math.max(time, getUserClock(time, preferences)));
  return writeInstant(fromUserClock(day + DAY - SECOND, preferences));
}

/**
 * The days of a chosen pair at the user's offset; the last five years unless both ends are dates.
 * An end that is missing altogether stands for now.
 */
export function getDefaultToAndFromDates(
  period: readonly (DateInput | undefined)[],
  preferences: DatePreferences,
): DateRange {
  // A picked day is a day of the device's calendar. A moment, such as now, falls on a day of the
  // user's time zone; taken by the device's calendar, the newest items would be missing in the
  // evening on a device further west.
  const [from = Number.NaN, to = Number.NaN] = period.map((date = Date.now()) =>
    typeof date === 'number' ? getUserClock(date, preferences) : getDeviceClock(date),
  );
  if (!Number.isNaN(from) && !Number.isNaN(to)) {
    return [getUTCStartDateTime(from, preferences), getUTCEndDateTime(to, preferences)];
  }
  return [
    getUTCStartDateTime(dayjs().subtract(5, 'year'), preferences),
    getUTCEndDateTime(dayjs().endOf('day'), preferences),
  ];
}
