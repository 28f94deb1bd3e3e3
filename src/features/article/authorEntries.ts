import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { isEmail } from '@/utils/validateEmail';

import type { AuthorEntry } from './types';

/** Pairs the names that the service lists with the e-mail addresses that follow some of them. */
export function validateAuthor(author: readonly string[] | string | undefined): AuthorEntry[] {
  const texts = [author ?? []].flat().map(getPlainText);
  const entries: AuthorEntry[] = [];
  for (let index = 0; index < texts.length; index += 1) {
    const [name = '', next] = texts.slice(index);
    if (next === undefined || isEmail(name) || !isEmail(next)) {
      entries.push([name]);
    } else {
      entries.push([name, next]);
      index += 1;
    }
  }
  return entries;
}

export const withAuthorEntries = <Item extends Pick<NewsSearchItem, 'Author'>>(item: Item) => ({
  ...item,
  Author: validateAuthor(item.Author),
});
