import type { UnknownAction } from '@reduxjs/toolkit';

import { catchUpList } from '@/store/catchUpList';

import { completeLinks } from './attachments';
import { getArticleId, type MissedArticles, type NewsList } from './listSteps';
import type { NewsSearchPage } from './types';

type MissedList<Root, Search> = {
  /** A unique name of the list. */
  name: string;
  getList: (state: Root) => NewsList;
  /** The current search of the list. */
  readSearch: () => Generator<unknown, Search>;
  ask: (search: Search, page: number) => Promise<NewsSearchPage>;
  onRead: (missed: MissedArticles) => UnknownAction;
};

/** Loads articles that a live list has missed, in the background. */
export const catchUpArticles = <Root, Search>({ ask, ...list }: MissedList<Root, Search>) =>
  catchUpList({
    ...list,
    getId: getArticleId,
    async ask(search: Search, page) {
      const { Items, Page, TotalPages } = completeLinks(await ask(search, page));
      return { items: Items, nextPage: Page >= TotalPages ? -1 : Page + 1 };
    },
  });
