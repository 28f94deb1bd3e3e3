import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';

import { readMissed } from './catchUp';
import { createNewestCheck } from './createNewestCheck';
import { type ListPage, mergeMissed, type MissedRows, withArrived } from './listRows';

export type MissedList<Root, Search, Item> = {
  /** A unique name of the list. */
  name: string;
  getList: (state: Root) => { data: readonly Item[] | null; loadType: LoadType };
  getId: (item: Item) => string;
  /** The current search of the list. */
  readSearch: () => Generator<unknown, Search>;
  ask: (search: Search, page: number) => Promise<ListPage<Item>>;
  onRead: (missed: MissedRows<Item>) => UnknownAction;
  /** The rows were searched too narrowly: others belong between them. */
  isAnew?: boolean;
};

const beginRead = createNewestCheck();

type LoadedList = { loadType: LoadType };

const isBeingReplaced = ({ loadType }: LoadedList) =>
  loadType === LoadType.Load || loadType === LoadType.Refresh;

/**
 * Waits for the load that replaces the rows of a list, if there is one. Its answer may be older than
 * what arrives meanwhile, and would take that away again.
 */
export function* untilLoaded<Root>(getList: (state: Root) => LoadedList) {
  while (isBeingReplaced(yield* select(getList))) yield* take('*');
}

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
  isAnew,
}: MissedList<Root, Search, Item>) {
  const isWanted = beginRead(name);
  function* untilReplaced() {
    while (!isBeingReplaced(yield* select(getList))) yield* take('*');
  }
  yield* untilLoaded(getList);

  const search = yield* readSearch();
  const getHeld = (state: Root) => getList(state).data ?? [];
  const held = yield* select(getHeld);
  const { missed } = yield* race({
    missed: call(() =>
      readMissed({ held, getId, isWanted, isAnew, readPage: (page) => ask(search, page) }),
    ),
    // A load that begins now brings the missed rows by itself, or those of another search.
    isReplaced: call(untilReplaced),
  });
  if (!missed) return;
  const now = yield* select(getHeld);
  yield* put(
    onRead(
      isAnew
        ? { ...missed, items: mergeMissed(missed.items, now, getId) }
        : withArrived(missed, getId, [held, now]),
    ),
  );
}
