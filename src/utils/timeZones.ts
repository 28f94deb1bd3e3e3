import { dayjs } from './dayjs';
import { MINUTE } from './durations';
import { timeZoneList } from './timeZoneList';

// Zones change their offset on a quarter of an hour and at no other time.
const QUARTER = 15 * MINUTE;

const offsets = new Map<string, { quarter: number; minutes: number }>();

/**
 * How many minutes the zone's clock is ahead of UTC. It is read from the plain text: on iPhones the
 * parts of a formatted date are guessed, and the "8" of "GMT+8" is taken for the minute.
 */
function readOffset(timeZone: string, instant: number): number {
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hour12: false,
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  }).format(instant);
  const [month, day, year, hour, minute, second] = (clock.match(/\d+/g) ?? []).map(Number);
  // Some engines call the hour after midnight 24.
  return (Date.UTC(year, month - 1, day, hour % 24, minute, second) - instant) / MINUTE || 0;
}

function offsetInMinutes(zone: string): number {
  const quarter = Math.floor(Date.now() / QUARTER);
  const known = offsets.get(zone);
  if (known?.quarter === quarter) return known.minutes;

  let minutes = 0;
  try {
    if (zone) minutes = readOffset(zone, quarter * QUARTER);
  } catch {
    // The device's database does not know the zone.
  }
  offsets.set(zone, { quarter, minutes });
  return minutes;
}

/** Hours east of UTC at this moment, summer time included; 0 for an unknown zone. */
export const getOffsetForTimeZoneIANA = (zone = ''): number => offsetInMinutes(zone) / 60;

/** The same offset as text, such as "+05:30". */
export const formatTimeZoneForTimeZoneIANA = (zone = ''): string =>
  dayjs.utc().utcOffset(offsetInMinutes(zone)).format('Z');

/** The offset of a zone that may be missing from a user's preferences. */
export const getUTCOffset = (zone?: string | null): number =>
  getOffsetForTimeZoneIANA(zone ?? undefined);

/** What stands after a time of day in that zone, such as "ET". */
export const getTimeZoneAbbr = (zone?: string | null): string =>
  timeZoneList.find(({ timezoneIANA }) => timezoneIANA === zone)?.derivedTimeZoneAbbr ?? 'UTC';
