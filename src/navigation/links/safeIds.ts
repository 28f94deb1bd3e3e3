import { decode } from '@/features/commodityMenu/urlText';

/** These cannot be a segment of a path, or a key of a record. */
const namesNothing = ['', '.', '..', '__proto__'];

/**
 * Ids in links and pushes come from outside, and are used in addresses and search queries. An id
 * that could change the meaning of either is refused.
 */
const createReader = (isUnsafe?: RegExp) => (text: string) => {
  const id = decode(text);
  return namesNothing.includes(id) || isUnsafe?.test(id) ? null : id;
};

export const readArticleId = createReader();
/** The ids of reports and infographics are used inside quotes. */
export const readDocumentId = createReader(/["\\]/);
/** Symbols are used in a list. */
export const readSymbol = createReader(/["'`,()[\]{}]/);
