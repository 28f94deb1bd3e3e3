import type { UnknownAction } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import { call, put, select, take } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { readMissed } from '@/store/catchUp';
import { createLoadTurns } from '@/store/createLoadTurns';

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

const beginRead = createLoadTurns();

const isBeingReplaced = ({ loadType }: NewsList) =>
  loadType === LoadType.Load || loadType === LoadType.Refresh;

/**
 * Loads articles that a live list has missed. This runs in the background, and failures show no
 * notice.
 */
export function* catchUpArticles<Root, Search>({
  name,
  getList,
  readSearch,
  ask,
  onRead,
}: MissedList<Root, Search>) {
  const isWanted = beginRead(name);
  // A load that is still running may return an older state, which would replace the missed
  // articles, so wait for it first.
  while (isBeingReplaced(yield* select(getList))) yield* take('*');

  const search = yield* readSearch();
  const { data } = yield* select(getList);
  const missed = yield* call(() =>
    readMissed({
      held: data ?? [],
      getId: getArticleId,
      isWanted,
      async readPage(page) {
        const { Items, Page, TotalPages } = completeLinks(await ask(search, page));
        return { items: Items, nextPage: Page >= TotalPages ? -1 : Page + 1 };
      },
    }),
  );
  // Articles of an earlier search do not belong to the list.
  if (missed && dequal(search, yield* readSearch())) yield* put(onRead(missed));
}
