import { closeQuote } from '@/utils/queryWords';
import { toWords } from '@/utils/straightenQuotes';

/** The search for a list of key pages, in lower case. */
export type KeyPageFilters = {
  pageNumbersWithServiceLines: { serviceLine: string; pageNumber: string }[];
  serviceLines: string[];
  pageNumbers: string[];
};

/** Reads "ABC0123, xyz, 77": three letters name a service line, digits a page. */
export function getServiceLinePageNumberFilters(text: string): KeyPageFilters {
  const filters: KeyPageFilters = {
    pageNumbersWithServiceLines: [],
    serviceLines: [],
    pageNumbers: [],
  };
  for (const piece of text.toLowerCase().split(',')) {
    const serviceLine = /[a-z]{3}/.exec(piece)?.[0];
    const numbers: string[] = piece.match(/\d+/g) ?? [];
    if (!serviceLine) filters.pageNumbers.push(...numbers.slice(0, 1));
    else if (numbers.length === 0) filters.serviceLines.push(serviceLine);
    else {
      const pairs = numbers.map((pageNumber) => ({ serviceLine, pageNumber }));
      filters.pageNumbersWithServiceLines.push(...pairs);
    }
  }
  return filters;
}

const among = (field: string, values: readonly string[]) => `${field} IN ("${values.join('","')}")`;

export function mergeServiceLinePageNumberFiltersWithQuery(
  { pageNumbersWithServiceLines, serviceLines, pageNumbers }: KeyPageFilters,
  keyword = '',
): string {
  const clauses = pageNumbersWithServiceLines.map(
    ({ serviceLine, pageNumber }) =>
      `(${among('serviceLine', [serviceLine])} NEAR/1 ${among('pageNumber', [pageNumber])})`,
  );
  if (serviceLines.length > 0) clauses.push(`(${among('serviceLine', serviceLines)})`);
  if (pageNumbers.length > 0) clauses.push(among('pageNumber', pageNumbers));
  return `(${clauses.join(' OR ')}) AND (${closeQuote(keyword)})`;
}

/**
 * The query of a search for these key pages and this keyword; "() AND ()" finds everything. A keyword
 * that was saved long ago may have the quotes of a phone.
 */
export const getKeyPageQuery = (keyPages: readonly string[] = [], keyword = '') =>
  mergeServiceLinePageNumberFiltersWithQuery(
    getServiceLinePageNumberFilters(keyPages.join(',')),
    toWords(keyword),
  );

/** The key pages of a widget, which saves them as one text. */
export const splitKeyPages = (saved = '') => saved.split(',').filter(Boolean);

type OnKeyPages = { ServiceLine?: readonly string[]; PageNumber?: readonly string[] };

/** The first key pages of an article, as shown on its card. */
export function getKeyPage({ ServiceLine = [], PageNumber = [] }: OnKeyPages, limit = -1) {
  const names = ServiceLine.slice(0, Math.max(limit, 0)).map(
    (line, index) => `${line}${PageNumber[index] ?? ''}`,
  );
  return { keyPage: names.join(', '), keyPageLength: names.length };
}
