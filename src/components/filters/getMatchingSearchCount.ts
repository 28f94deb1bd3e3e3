import { hasWords } from '@/utils/straightenQuotes';

import type { FilterEntry } from './FilterModel';

/** How many entries of a tree have the text in them, whatever the case of its letters. */
export const getMatchingSearchCount = (entries: readonly FilterEntry[], text: string): number =>
  entries.reduce((count, { Value, Name, Children = [] }) => {
    const isMatch = [Value, Name].some((name) => name !== undefined && hasWords(name, text));
    return count + Number(isMatch) + getMatchingSearchCount(Children, text);
  }, 0);
