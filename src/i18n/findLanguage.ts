import { languageList } from './languageList';

/** The first known language that a text names, as in "LatinAmerican Spanish". */
export function findLanguage(text = '') {
  const name = text.toLowerCase();
  return languageList.find(({ label }) => name.includes(label.toLowerCase()));
}
