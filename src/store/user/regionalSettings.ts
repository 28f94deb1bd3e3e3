import { getTimeZoneAbbr, getUTCOffset } from '@/utils/timeZones';

import type { UserProfile } from './types';

/** Language, formats and time zone from the user's stored preferences. */
export type Regional = { culture?: string; language?: string; timezoneIANA?: string };

export type RegionalSettings = Pick<
  UserProfile,
  'culture' | 'language' | 'utcOffset' | 'timeZone' | 'timeZoneAbbreviation'
>;

/**
 * Kept with the signed-in user, so that they are known at the next start and without a connection.
 */
export const toRegionalSettings = (stored: Regional | undefined): RegionalSettings => ({
  utcOffset: getUTCOffset(stored?.timezoneIANA),
  timeZone: stored?.timezoneIANA,
  timeZoneAbbreviation: getTimeZoneAbbr(stored?.timezoneIANA),
  culture: stored?.culture,
  language: stored?.language,
});

export const getCulture = (culture: string | undefined) => culture || 'en-US';
