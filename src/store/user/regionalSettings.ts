import { getTimeZoneAbbr, getUTCOffset } from '@/utils/timeZones';

import type { UserProfile } from './types';

/** What the user's record of preferences says of language, formats and time zone. */
export type Regional = { culture?: string; language?: string; timezoneIANA?: string };

export type RegionalSettings = Pick<
  UserProfile,
  'culture' | 'language' | 'utcOffset' | 'timeZoneAbbreviation'
>;

/** The signed-in user holds them, so that they are there at a start, and without a connection. */
export const toRegionalSettings = (stored: Regional | undefined): RegionalSettings => ({
  utcOffset: getUTCOffset(stored?.timezoneIANA),
  timeZoneAbbreviation: getTimeZoneAbbr(stored?.timezoneIANA),
  culture: stored?.culture,
  language: stored?.language,
});

export const getCulture = (culture: string | undefined) => culture || 'en-US';
