import type { UserPreferenceConfiguration } from '@/services/userPreferences';
import type { TimeZoneEntry } from '@/utils/timeZoneList';

/** Who the user is to the data service. */
export type CfsProfile = {
  firstName: string;
  lastName: string;
  email: string;
  packages: { name: string }[];
};

export type ProfilePayload = {
  /** The web platform's; the app's own appearance is a setting of the device. */
  theme?: string;
  culture?: string;
  language?: string;
  timezoneICU?: string;
  timezoneIANA?: string;
};

export type UserProfilePreferences = UserPreferenceConfiguration<ProfilePayload>;

export type LanguageChoice = { label: string; value: string; culture: string };
export type DateNumberFormatChoice = { label: string; value: string };
export type TimeZoneChoice = TimeZoneEntry & { displayLabel: string };

/** What the account screen has chosen and not yet saved. */
export type SelectedProfilePreferences = {
  language: LanguageChoice;
  dateNumberFormat: DateNumberFormatChoice;
  timeZone: TimeZoneChoice;
};
