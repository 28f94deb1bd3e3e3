import type { DatePair } from '@/constants/datePeriod';

import { type DatePreferences, getDistanceFromNow } from './dates';
import { dayjs } from './dayjs';
import { DAY, MINUTE } from './durations';
import { type DateInput, getCalendarDay, getPickedDay, readDate } from './readDate';
import { getUserOffset } from './zoneOffsets';

/** From and to, as the services take them. */
export type DateRange = [from: string, to: string];

type DateDays = [from: number, to: number];

const SECOND = 1000;

/** What the user's clocks show at that moment, taken as a UTC time. */
export const getUserClock = (time: number, preferences: DatePreferences) =>
  time + getUserOffset(preferences, time) * MINUTE;

/** The user's day at that moment, as midnight on this device, whose own day may be another. */
export const getUserDay = (time: number, preferences: DatePreferences) =>
  readDate(dayjs.utc(getUserClock(time, preferences)).format('YYYY-MM-DD'));

/** The moment at which the user's clocks show what a UTC clock shows at the given one. */
function fromUserClock(clock: number, preferences: DatePreferences): number {
  const guess = clock - getUserOffset(preferences, clock) * MINUTE;
  const time = clock - getUserOffset(preferences, guess) * MINUTE;
  // Where summer time begins at midnight, the day begins an hour later.
  return getUserClock(time, preferences) === clock ? time : Math.max(guess, time);
}

const startOfDay = (time: number) => Math.floor(time / DAY) * DAY;
const writeInstant = (time: number) => new Date(time).toISOString();

/** The device's time of day, on the user's day. */
export function getUserNow(preferences: DatePreferences): dayjs.Dayjs {
  const now = Date.now();
  const daysAhead = (startOfDay(getUserClock(now, preferences)) - getCalendarDay(now)) / DAY;
  return dayjs(now).add(daysAhead, 'day');
}

/**
 * "in 3 hours" on the user's day of the start; before it the days between, so that tomorrow is "in a
 * day".
 */
export function getDistanceToStart(start: number, preferences: DatePreferences, now: number) {
  const [startDay = 0, today = 0] = [start, now].map((time) =>
    startOfDay(getUserClock(time, preferences)),
  );
  return getDistanceFromNow(startDay > today ? now + startDay - today : start, now);
}

/**
 * The form in which period filters propose days, such as "Sun Jan 05 2025 14:03:12 GMT+0100". Days
 * that the user has picked are stored in another one.
 */
export const toLongDateText = (date: dayjs.Dayjs) =>
  date.locale('en').format('ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');

/**
 * Whether this is the end that a period filter proposes. A user who has only picked the start wants
 * to see what is published on the next days, too.
 */
export const isProposedEnd = (date: DateInput) =>
  typeof date === 'string' && /^[A-Z].* 23:59:59 GMT[+-]\d{4}$/.test(date);

/** The calendar day, as midnight UTC. */
function getDay(date: DateInput, preferences: DatePreferences): number {
  const picked = isProposedEnd(date) ? Date.now() : date;
  // A moment, such as now, falls on a day of the user's time zone; taken by the device's calendar,
  // the newest items would be missing in the evening on a device further west.
  return typeof picked === 'number'
    ? startOfDay(getUserClock(picked, preferences))
    : getPickedDay(picked);
}

/** Both calendar days; nothing unless both ends are dates. */
function getDays([from, to]: DatePair, preferences: DatePreferences): DateDays | undefined {
  const days: DateDays = [getDay(from, preferences), getDay(to, preferences)];
  return days.some(Number.isNaN) ? undefined : days;
}

/** The user's today and the same day five years ago. */
function getLastFiveYears(preferences: DatePreferences): DateDays {
  const today = dayjs.utc(startOfDay(getUserClock(Date.now(), preferences)));
  return [today.subtract(5, 'year').valueOf(), today.valueOf()];
}

/** From the start of the first day to the last moment of the second, at the user's offset. */
const writeRange = (
  [from, to]: DateDays,
  preferences: DatePreferences,
  lastMoment: number,
): DateRange => [
  writeInstant(fromUserClock(from, preferences)),
  writeInstant(fromUserClock(to + lastMoment, preferences)),
];

/** The days of the pair at the user's offset; the last five years without a pair. */
export const getFromDateToDate = (pair: DatePair, preferences: DatePreferences): DateRange =>
  writeRange(getDays(pair, preferences) ?? getLastFiveYears(preferences), preferences, DAY - 1);

/** The same, but empty texts without a pair. */
export const getFromDateToDateEmptyFormat = (
  pair: DatePair,
  preferences: DatePreferences,
): DateRange => (getDays(pair, preferences) ? getFromDateToDate(pair, preferences) : ['', '']);

/**
 * The days of a chosen pair at the user's offset; the last five years unless both ends are dates.
 * An end that is missing altogether stands for now.
 */
export function getDefaultToAndFromDates(
  period: readonly (DateInput | undefined)[],
  preferences: DatePreferences,
): DateRange {
  const [from = Number.NaN, to = Number.NaN] = period.map((date = Date.now()) =>
    getDay(date, preferences),
  );
  const days: DateDays = Number.isNaN(from + to) ? getLastFiveYears(preferences) : [from, to];
  return writeRange(days, preferences, DAY - SECOND);
}
