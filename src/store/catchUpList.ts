import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';

import { readMissed } from './catchUp';
import { createLoadTurns } from './createLoadTurns';
import type { ListPage, MissedRows } from './listRows';

export type MissedList<Root, Search, Item> = {
  /** A unique name of the list. */
  name: string;
  getList: (state: Root) => { data: readonly Item[] | null; loadType: LoadType };
  getId: (item: Item) => string;
  /** The current search of the list. */
  readSearch: () => Generator<unknown, Search>;
  ask: (search: Search, page: number) => Promise<ListPage<Item>>;
  onRead: (missed: MissedRows<Item>) => UnknownAction;
};

const beginRead = createLoadTurns();

/**
 * Loads rows that a list in the store has missed. This runs in the background, and failures show no
 * notice.
 */
export function* catchUpList<Root, Search, Item>({
  name,
  getList,
  getId,
  readSearch,
  ask,
  onRead,
}: MissedList<Root, Search, Item>) {
  const isWanted = beginRead(name);
  const isBeingReplaced = (state: Root) =>
    [LoadType.Load, LoadType.Refresh].some((type) => type === getList(state).loadType);
  function* untilReplaced() {
    while (!(yield* select(isBeingReplaced))) yield* take('*');
  }
  // A load that is still running may return an older state, which would replace the missed rows, so
  // wait for it first.
  while (yield* select(isBeingReplaced)) yield* take('*');

  const search = yield* readSearch();
  const { data } = yield* select(getList);
  const { missed } = yield* race({
    missed: call(() =>
      readMissed({ held: data ?? [], getId, isWanted, readPage: (page) => ask(search, page) }),
    ),
    // A load that begins now brings the missed rows by itself, or those of another search.
    isReplaced: call(untilReplaced),
  });
  if (missed) yield* put(onRead(missed));
}
