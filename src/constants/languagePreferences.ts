/** The content languages by the service's integer key, as the signed-in user's record holds it. */
export const LANGUAGE_PREFERENCES = {
  STANDARD_ENGLISH: { Language: 'English', Key: 0, Link: 'EN' },
  JAPANESE: { Language: 'Japanese', Key: 17, Link: 'JP' },
  BRAZILIAN_PORTUGUESE: { Language: 'Portuguese', Key: 22, Link: 'PT' },
  CHINESE: { Language: 'Chinese', Key: 111, Link: 'CHN' },
  LATINAMERICAN_SPANISH: { Language: 'Spanish', Key: 201, Link: 'ES' },
} as const;
