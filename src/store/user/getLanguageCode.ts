import { LANGUAGE_PREFERENCES } from '@/constants/languagePreferences';

import type { UserRoot } from './selectors';

/** Code of the language in which the service is asked for its content. */
export function getLanguageCode({ user }: UserRoot): string {
  const language = Object.values(LANGUAGE_PREFERENCES).find(
    ({ Key }) => Key === user.activeLanguage,
  );
  // The service has no app content in Chinese and Japanese.
  const isOffered =
    language !== LANGUAGE_PREFERENCES.CHINESE && language !== LANGUAGE_PREFERENCES.JAPANESE;
  return language && isOffered ? language.Link : LANGUAGE_PREFERENCES.STANDARD_ENGLISH.Link;
}
