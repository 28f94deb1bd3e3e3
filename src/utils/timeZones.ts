import { dayjs } from './dayjs';
import { timeZoneList } from './timeZoneList';
import { offsetInMinutes } from './zoneOffsets';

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
