import type { LoadType } from '@/constants/contentEnums';
import { readOn } from '@/store/catchUp';
import { catchUpList, type MissedList } from '@/store/catchUpList';

import { completeLinks } from './attachments';
import { getArticleId } from './listSteps';
import type { NewsSearchItem, NewsSearchPage } from './types';

type ArticleList<Root, Search> = Omit<MissedList<Root, Search, NewsSearchItem>, 'getId' | 'ask'> & {
  ask: (search: Search, page: number) => Promise<NewsSearchPage>;
};

/** Loads articles that a live list has missed, in the background. */
export const catchUpArticles = <Root, Search>({ ask, ...list }: ArticleList<Root, Search>) =>
  catchUpList({
    ...list,
    getId: getArticleId,
    ask: async (search: Search, page) => completeLinks(await ask(search, page)),
  });

/** Loads a page of a list, which may be a later one if all articles of this one are known. */
export const readArticles = async (
  list: { data: readonly NewsSearchItem[] | null; nextPage: number },
  loadType: LoadType,
  ask: (page: number) => Promise<NewsSearchPage>,
) => completeLinks(await readOn(list, loadType, getArticleId, ask));
