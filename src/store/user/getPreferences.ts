import { createSelector } from 'reselect';

import { LANGUAGE_PREFERENCES } from '@/constants/languagePreferences';
import type { UserPreferences } from '@/constants/userPreferences';
import { getStore } from '@/hub/appStore';
import { getUserOffset } from '@/utils/zoneOffsets';

import { getCulture } from './regionalSettings';
import type { UserRoot } from './selectors';

const findLanguage = (code = '') =>
  Object.values(LANGUAGE_PREFERENCES).find(({ Link }) => Link === code.toUpperCase()) ??
  LANGUAGE_PREFERENCES.STANDARD_ENGLISH;

/** How the signed-in user wants dates and numbers; the same record until one of them changes. */
export const getPreferences = createSelector(
  [
    ({ user }: UserRoot) => findLanguage(user.language),
    ({ user }: UserRoot) => getCulture(user.culture),
    ({ user }: UserRoot) => user.timeZoneAbbreviation,
    ({ user }: UserRoot) => user.timeZone,
    // Changes with the clocks, also while the user stays signed in.
    ({ user }: UserRoot) => getUserOffset(user) / 60,
  ],
  (language, culture, timeZoneAbbreviation, timeZone, utcOffset): UserPreferences => ({
    language: language.Language,
    linkLanguage: language.Link,
    culture,
    timeZoneAbbreviation: timeZoneAbbreviation || 'UTC',
    timeZone,
    utcOffset,
  }),
);

/** The same for requests. */
export const getCurrentPreferences = () => getPreferences(getStore().getState());
