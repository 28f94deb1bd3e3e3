/** How the signed-in user wants dates, numbers and texts to be written. */
export type UserPreferences = {
  /** Name of the profile language, such as "English". */
  language: string;
  /** Code of that language in links, such as "EN". */
  linkLanguage: string;
  /** Culture code, such as "en-US". */
  culture: string;
  /** Such as "ET" or "UTC". */
  timeZoneAbbreviation: string;
  /** Hours east of UTC at present, with fractions for zones off the whole hour. */
  utcOffset: number;
  /** Such as "America/New_York"; tells the offset at any other time. */
  timeZone?: string;
};
