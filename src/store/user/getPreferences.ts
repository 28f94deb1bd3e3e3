import { createSelector } from 'reselect';

import type { UserPreferences } from '@/constants/userPreferences';

import type { UserRoot } from './selectors';

/** How the signed-in user wants dates and numbers; the same record until one of them changes. */
export const getPreferences = createSelector(
  [
    ({ user }: UserRoot) => user.culture,
    ({ user }: UserRoot) => user.timeZoneAbbreviation,
    ({ user }: UserRoot) => user.utcOffset,
  ],
  (culture, timeZoneAbbreviation, utcOffset): UserPreferences => ({
    language: 'English',
    linkLanguage: 'EN',
    culture: culture || 'en-US',
    timeZoneAbbreviation: timeZoneAbbreviation || 'UTC',
    utcOffset: utcOffset ?? 0,
  }),
);
