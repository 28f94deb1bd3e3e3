/** The interface languages that a user can choose, in the order in which they are offered. */
export const LanguageOptions = {
  English: 'english',
  Spanish: 'spanish',
  Portuguese: 'portuguese',
  Chinese: 'chinese',
  Japanese: 'japanese',
  UseSystemSettings: 'useSystemSettings',
} as const;

export type LanguageOption = (typeof LanguageOptions)[keyof typeof LanguageOptions];
