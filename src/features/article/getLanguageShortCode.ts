import { languageList } from '@/i18n/languageList';

const english = 'EN';

/** The code of the first known language that the text names: "LatinAmerican Spanish" gives "ES". */
export function getLanguageShortCode(text = ''): string {
  const name = text.toLowerCase();
  const language = languageList.find(({ label }) => name.includes(label.toLowerCase()));
  return language?.value.toUpperCase() ?? english;
}
