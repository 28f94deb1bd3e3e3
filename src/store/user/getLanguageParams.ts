import { LANGUAGE_PREFERENCES } from '@/constants/languagePreferences';
import type { UserPreferences } from '@/constants/userPreferences';

import { getCurrentPreferences } from './getPreferences';

const { STANDARD_ENGLISH, LATINAMERICAN_SPANISH, BRAZILIAN_PORTUGUESE } = LANGUAGE_PREFERENCES;

/** Languages in which news is published beside English. */
const newsLanguages: readonly string[] = [
  LATINAMERICAN_SPANISH.Language,
  BRAZILIAN_PORTUGUESE.Language,
];

/** The languages of the articles that a user wants; an empty list means all. */
export const getArticleLanguages = ({ language }: Pick<UserPreferences, 'language'>) =>
  newsLanguages.includes(language) ? [STANDARD_ENGLISH.Language, language] : [];

export const getLanguageParams = () => ({ language: getArticleLanguages(getCurrentPreferences()) });
