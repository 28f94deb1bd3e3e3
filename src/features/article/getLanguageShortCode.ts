import { findLanguage } from '@/i18n/findLanguage';

const english = 'EN';

/** The code of the language that the text names: "LatinAmerican Spanish" gives "ES". */
export const getLanguageShortCode = (text?: string): string =>
  findLanguage(text)?.value.toUpperCase() ?? english;
