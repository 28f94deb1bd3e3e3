import { languageList } from '@/i18n/languageList';
import { type TimeZoneEntry, timeZoneList } from '@/utils/timeZoneList';
import { formatTimeZoneForTimeZoneIANA } from '@/utils/timeZones';

import { dateNumberFormatList } from './dateNumberFormatList';
import type { ProfilePayload, SelectedProfilePreferences, TimeZoneChoice } from './types';

/** The defaults for preferences that are missing, or not in the lists. */
const USER_PROFILE_DEFAULT = {
  Culture: 'en-US',
  LanguageCode: 'en',
  TimeZoneIANA: 'Etc/GMT',
  Theme: 'light',
};

/** The zone with its present offset. */
export const toTimeZoneChoice = (zone: TimeZoneEntry): TimeZoneChoice => ({
  ...zone,
  displayLabel: `(GMT${formatTimeZoneForTimeZoneIANA(zone.timezoneIANA)}) ${zone.label}`,
});

function findEntry<Entry>(
  entries: readonly Entry[],
  key: keyof Entry,
  stored: unknown,
  fallback: string,
) {
  const find = (value: unknown) => entries.find((entry) => entry[key] === value);
  return find(stored) ?? find(fallback) ?? entries[0];
}

export function toChoices(stored: ProfilePayload = {}): SelectedProfilePreferences {
  const { LanguageCode, Culture, TimeZoneIANA } = USER_PROFILE_DEFAULT;
  return {
    language: findEntry(languageList, 'value', stored.language, LanguageCode),
    dateNumberFormat: findEntry(dateNumberFormatList, 'value', stored.culture, Culture),
    timeZone: toTimeZoneChoice(
      findEntry(timeZoneList, 'timezoneIANA', stored.timezoneIANA, TimeZoneIANA),
    ),
  };
}

/** What the user has chosen, as the service stores it. */
export const toPayload = ({
  language,
  dateNumberFormat,
  timeZone,
}: Partial<SelectedProfilePreferences>): ProfilePayload => ({
  ...(dateNumberFormat && { culture: dateNumberFormat.value }),
  ...(language && { language: language.value }),
  ...(timeZone && { timezoneICU: timeZone.timezoneICU, timezoneIANA: timeZone.timezoneIANA }),
});

/** The record with what the user has chosen. The theme is chosen on the web platform. */
export const withChosen = (
  stored: ProfilePayload = {},
  chosen: ProfilePayload,
): ProfilePayload => ({
  theme: USER_PROFILE_DEFAULT.Theme,
  ...toPayload(toChoices()),
  ...stored,
  ...chosen,
});
