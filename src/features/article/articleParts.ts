import type { NewsSearchItem } from '@/features/news/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

import type { HeaderArticle } from './sheet/HeaderButtons';
import type { BookmarkLink } from './state/getArticleInfo';
import type { ArticlePlace } from './types';

type ArticleBookmark = { isActive: boolean; isLoading: boolean; onPress: () => void };

type Items = readonly NewsSearchItem[];

/**
 * What the article sheet takes from features that show their articles in it. Each of them hands
 * down its own part; until then its list is empty and its button is absent.
 */
type ArticleParts = {
  useArticleBookmark: (
    request: ArticlePlace & { article: HeaderArticle },
  ) => ArticleBookmark | null;
  /** The articles of a list of bookmarks, in its order. */
  getBookmarkLinks: (categoryId: number) => (state: never) => readonly BookmarkLink[];
  /** The articles that the search has found. */
  getFoundNews: (state: never) => Pick<PagingState<NewsSearchItem>, 'nextPage'> & { data: Items };
  loadFoundNews: (searchText: string) => void;
  /** The articles that the search suggests while the user types. */
  getSuggestedNews: (state: never) => Items;
};

const noItems: never[] = [];
const nothingFound = { data: noItems, nextPage: -1 };

const parts: ArticleParts = {
  useArticleBookmark: () => null,
  getBookmarkLinks: () => () => noItems,
  getFoundNews: () => nothingFound,
  loadFoundNews: () => {},
  getSuggestedNews: () => noItems,
};

export function registerArticleParts(handedDown: Partial<ArticleParts>) {
  Object.assign(parts, handedDown);
}

export const articleParts: Readonly<ArticleParts> = parts;
