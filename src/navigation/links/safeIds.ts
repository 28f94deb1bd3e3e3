import { decode } from '@/features/commodityMenu/urlText';

/** No segment of a path, or no key of a record. */
const namesNothing = ['', '.', '..', '__proto__'];

/**
 * Ids in links and pushes come from outside and end up in addresses and search queries. What could
 * change the meaning of either is the id of nothing.
 */
const createReader = (isUnsafe?: RegExp) => (text: string) => {
  const id = decode(text);
  return namesNothing.includes(id) || isUnsafe?.test(id) ? null : id;
};

export const readArticleId = createReader();
/** The ids of reports and infographics stand in quotes. */
export const readDocumentId = createReader(/["\\]/);
/** Symbols stand in a list. */
export const readSymbol = createReader(/["'`,()[\]{}]/);
