import { DAY, MINUTE } from './durations';

/** An ISO 8601 text, a date, or milliseconds since 1970. */
export type DateInput = string | number | { valueOf(): number };

/** From "2024-03-05" to "2024-03-05T19:05:09.123+05:30". */
const ISO_8601 =
  /^(\d{4})-(\d\d)(?:-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d+))?)?)?)? ?(?:(Z)|([+-]\d\d):?(\d\d))?$/i;
/** "03/05/2024" or "03/05/2024 19:05:09", as date pickers and the analytics services write it. */
const MONTH_DAY_YEAR = /^(\d\d?)\/(\d\d?)\/(\d{4})(?: (\d\d?):(\d\d)(?::(\d\d))?)?$/;

/** "Tue Mar 05 2024 19:05:09 GMT+0530", as dates write themselves; stored periods can hold it. */
const LONG_ENGLISH = /^[A-Z][a-z]{2} [A-Z][a-z]{2} \d\d \d{4} \d\d:\d\d:\d\d GMT[+-]\d{4}/;

/** Numbers of a written date; what the text leaves out is undefined. */
type Fields = [year: string, month: string, ...rest: (string | undefined)[]];

/** The fields taken as a UTC time; NaN for a time that does not exist, such as 31 February. */
function toUTC([year, month, day = '1', hour = '0', minute = '0', second = '0']: Fields): number {
  const time = Date.UTC(+year, +month - 1, +day, +hour, +minute, +second);
  const shown = new Date(time);
  const isThatDay = shown.getUTCMonth() + 1 === +month && shown.getUTCDate() === +day;
  return isThatDay && +minute < 60 && +second < 60 ? time : Number.NaN;
}

/** The instant at which the device's clocks show what a UTC clock shows at the given one. */
function toDeviceZone(time: number): number {
  const shown = new Date(time);
  return new Date(
    shown.getUTCFullYear(),
    shown.getUTCMonth(),
    shown.getUTCDate(),
    shown.getUTCHours(),
    shown.getUTCMinutes(),
    shown.getUTCSeconds(),
    shown.getUTCMilliseconds(),
  ).getTime();
}

/** `isLocal` means that the text names no zone; the time is then what its clock shows, as UTC. */
type Reading = { time: number; isLocal?: boolean };

function read(date: DateInput): Reading {
  if (typeof date !== 'string') return { time: date.valueOf() };
  if (LONG_ENGLISH.test(date)) return { time: Date.parse(date) };

  const iso = ISO_8601.exec(date);
  if (!iso) {
    const [, month, day, year, ...clock] = MONTH_DAY_YEAR.exec(date) ?? [];
    return { time: year ? toUTC([year, month, day, ...clock]) : Number.NaN, isLocal: true };
  }
  const [, year, month, day, hour, minute, second, fraction = '', zulu, zoneHours, zoneMinutes] =
    iso;
  const time =
    toUTC([year, month, day, hour, minute, second]) + +fraction.slice(0, 3).padEnd(3, '0');
  if (zulu) return { time };
  if (!zoneHours) return { time, isLocal: true };
  return { time: time - (+zoneHours * 60 + +`${zoneHours[0]}${zoneMinutes}`) * MINUTE };
}

type DateReadOptions = {
  /** Takes a text without a zone as UTC; it is in the device's zone otherwise. */
  inUTC?: boolean;
};

/**
 * The instant in milliseconds, or NaN for what is no date. Reads the same on every engine, which
 * `Date.parse` does not.
 */
export function readDate(date: DateInput, { inUTC = false }: DateReadOptions = {}): number {
  const { time, isLocal } = read(date);
  return isLocal && !inUTC ? toDeviceZone(time) : time;
}

/** The calendar day as written, in any time zone, as a count of days; NaN if it is not a date. */
export const readDay = (date: string | null | undefined): number =>
  Math.floor(readDate(date?.split(/[T ]/, 1)[0] ?? '', { inUTC: true }) / DAY);

/** Minutes by which the device's clocks are ahead of UTC at that moment. */
export const getDeviceOffset = (time: number): number => -new Date(time).getTimezoneOffset();

/**
 * What the device's clocks show at the date, taken as a UTC time. A text without a zone stays as it
 * is written, even an hour that the clocks leave out when summer time begins.
 */
export function getDeviceClock(date: DateInput): number {
  const { time, isLocal } = read(date);
  return isLocal ? time : time + getDeviceOffset(time) * MINUTE;
}

/** The date's calendar day on the device, as midnight UTC. */
export const getCalendarDay = (date: DateInput): number =>
  Math.floor(getDeviceClock(date) / DAY) * DAY;

/** The offset at the end of a written date. */
const OFFSET = /[+-]\d\d:?\d\d(?= \(|$)/;

/**
 * The day of a picked date, as midnight UTC. It stays the written one, even if the device is in
 * another time zone by now.
 */
export function getPickedDay(date: DateInput): number {
  if (typeof date !== 'string' || !OFFSET.test(date)) return getCalendarDay(date);
  return Math.floor(readDate(date.replace(OFFSET, '+0000')) / DAY) * DAY;
}
