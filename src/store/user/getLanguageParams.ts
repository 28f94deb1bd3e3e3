import { LANGUAGE_PREFERENCES } from '@/constants/languagePreferences';

import { getCurrentPreferences } from './getPreferences';

const { STANDARD_ENGLISH, LATINAMERICAN_SPANISH, BRAZILIAN_PORTUGUESE } = LANGUAGE_PREFERENCES;

/** Languages in which news is published beside English. */
const newsLanguages: readonly string[] = [
  LATINAMERICAN_SPANISH.Language,
  BRAZILIAN_PORTUGUESE.Language,
];

/** The languages of the articles that the signed-in user wants; an empty list means all. */
export function getLanguageParams(): { language: string[] } {
  const { language } = getCurrentPreferences();
  return {
    language: newsLanguages.includes(language) ? [STANDARD_ENGLISH.Language, language] : [],
  };
}
