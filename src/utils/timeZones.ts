import { dayjs } from './dayjs';
import { MINUTE } from './durations';
import { timeZoneList } from './timeZoneList';

// Zones change their offset on a quarter of an hour and at no other time.
const QUARTER = 15 * MINUTE;

const offsets = new Map<string, { quarter: number; minutes: number }>();

function offsetInMinutes(zone: string): number {
  const quarter = Math.floor(Date.now() / QUARTER);
  const known = offsets.get(zone);
  if (known?.quarter === quarter) return known.minutes;

  let minutes = 0;
  try {
    if (zone) minutes = dayjs().tz(zone).utcOffset();
  } catch {
    // A zone that the device's database does not hold.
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
