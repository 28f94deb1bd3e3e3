import type { UserPreferences } from '@/constants/userPreferences';

import { DAY, MINUTE } from './durations';
import { getOwn } from './getOwn';

// Zones change their offset on a quarter of an hour and at no other time.
const QUARTER = 15 * MINUTE;
/** No zone changes its clocks and changes them back in so short a time. */
const SPAN = 30 * DAY;

const clocks = new Map<string, Intl.DateTimeFormat>();
const offsets = new Map<string, number>();

function getClock(timeZone: string) {
  const known = clocks.get(timeZone);
  if (known) return known;
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hour12: false,
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  });
  clocks.set(timeZone, clock);
  return clock;
}

/**
 * How many minutes the zone's clock is ahead of UTC. It is read from the plain text: on iPhones the
 * parts of a formatted date are guessed, and the "8" of "GMT+8" is taken for the minute.
 */
function readOffset(timeZone: string, instant: number): number {
  const shown = getClock(timeZone).format(instant);
  const [month, day, year, hour, minute, second] = (shown.match(/\d+/g) ?? []).map(Number);
  // Some engines call the hour after midnight 24.
  return (Date.UTC(year, month - 1, day, hour % 24, minute, second) - instant) / MINUTE || 0;
}

function recallOffset(zone: string, instant: number): number {
  const key = `${zone} ${instant}`;
  const known = offsets.get(key);
  if (known !== undefined) return known;

  let minutes = 0;
  try {
    if (zone) minutes = readOffset(zone, instant);
  } catch {
    // The device's database does not know the zone.
  }
  offsets.set(key, minutes);
  return minutes;
}

/** Minutes east of UTC; 0 for an unknown zone. */
export function offsetInMinutes(zone: string, time = Date.now()): number {
  if (Number.isNaN(time)) return 0;
  const start = Math.floor(time / SPAN) * SPAN;
  const offset = recallOffset(zone, start);
  return offset === recallOffset(zone, start + SPAN)
    ? offset
    : recallOffset(zone, Math.floor(time / QUARTER) * QUARTER);
}

/** What tells how the user's clocks run. */
export type ZonePreferences = Pick<UserPreferences, 'timeZone'> & {
  /** Taken where the zone is not known. */
  utcOffset?: number | null;
};

/**
 * Minutes by which the user's clocks are ahead of UTC at that moment: an hour more in summer, where
 * clocks change.
 */
export const getUserOffset = (
  { timeZone, utcOffset }: ZonePreferences = {},
  time: number = Date.now(),
): number => (timeZone ? offsetInMinutes(timeZone, time) : (utcOffset ?? 0) * 60);

/**
 * Abbreviations that are right at one offset alone, each with the one that stands in its place at
 * another, in minutes. Most others, such as "ET", hold all year.
 */
const otherNames: Record<string, Record<number, string>> = {
  GMT: { 60: 'BST' },
  CET: { 120: 'CEST' },
  EET: { 180: 'EEST' },
  EEST: { 120: 'EET' },
};
/** Morocco puts its clocks back for Ramadan alone, and has no name for the rest of the year. */
const moroccanNames: typeof otherNames = { GMT: { 60: 'GMT+1' } };

/** What stands after a time of day at that moment: "GMT" in London in winter, and "BST" in summer. */
export function getZoneName(
  preferences: ZonePreferences & Partial<Pick<UserPreferences, 'timeZoneAbbreviation'>>,
  time?: number,
): string {
  const { timeZone, timeZoneAbbreviation: name = '' } = preferences;
  const names = timeZone === 'Africa/Casablanca' ? moroccanNames : otherNames;
  return getOwn(names, name)?.[getUserOffset(preferences, time)] ?? name;
}
