import type { UserPreferenceConfiguration } from '@/services/userPreferences';
import type { TimeZoneEntry } from '@/utils/timeZoneList';

/** The user's account at the data service. */
export type CfsProfile = {
  firstName: string;
  lastName: string;
  email: string;
  packages: { name: string }[];
};

export type ProfilePayload = {
  /** The theme of the web platform; the app's own appearance is a setting of the device. */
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

/** The unsaved choices of the account screen. */
export type SelectedProfilePreferences = {
  language: LanguageChoice;
  dateNumberFormat: DateNumberFormatChoice;
  timeZone: TimeZoneChoice;
};
