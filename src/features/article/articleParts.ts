import type { NewsSearchItem } from '@/features/news/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

type Items = readonly NewsSearchItem[];

/**
 * What the article sheet takes from features that show their articles in it. Each of them hands
 * down its own part; until then its list is empty.
 */
type ArticleParts = {
  /** The articles that the search has found. */
  getFoundNews: (state: never) => Pick<PagingState<NewsSearchItem>, 'nextPage'> & { data: Items };
  loadFoundNews: (searchText: string) => void;
  /** The articles that the search suggests while the user types. */
  getSuggestedNews: (state: never) => Items;
};

const noItems: never[] = [];
const nothingFound = { data: noItems, nextPage: -1 };

const parts: ArticleParts = {
  getFoundNews: () => nothingFound,
  loadFoundNews: () => {},
  getSuggestedNews: () => noItems,
};

export function registerArticleParts(handedDown: Partial<ArticleParts>) {
  Object.assign(parts, handedDown);
}

export const articleParts: Readonly<ArticleParts> = parts;
