import { createSelector } from 'reselect';

import { holdsAll, isOwn } from './lists';
import { getShownLists, type ListedSymbol, type WatchlistsState } from './slice';

export type WatchlistsRoot = { watchLists: WatchlistsState };

/** All lists, those of the service first. */
export const getWatchListsData = createSelector(
  [
    ({ watchLists }: WatchlistsRoot) => watchLists.data,
    ({ watchLists }: WatchlistsRoot) => watchLists.changes,
  ],
  (data, changes) => getShownLists({ data, changes }),
);

/** The user's own lists. */
export const getPrivateWatchListsData = createSelector([getWatchListsData], (lists) =>
  lists.filter(isOwn),
);

export const hasCuratedWatchlists = (state: WatchlistsRoot) =>
  !getWatchListsData(state).every(isOwn);

/** In lower case. */
export const getWatchListNames = createSelector([getWatchListsData], (lists) =>
  lists.map(({ Name }) => Name.toLowerCase()),
);

/** Where the next symbol goes; null for a user without lists. */
export const getLastWatchlist = createSelector(
  [getPrivateWatchListsData, ({ watchLists }: WatchlistsRoot) => watchLists.lastWatchlistKey],
  (lists, lastKey) => lists.find(({ Key }) => Key === lastKey) ?? lists.at(-1) ?? null,
);

export const getAllWatchlistsThatIncludeSymbols = (symbols: readonly ListedSymbol[]) => {
  const codes = symbols.map(({ Symbol }) => Symbol);
  return createSelector([getWatchListsData], (lists) =>
    lists.filter((list) => holdsAll(list, codes)),
  );
};

export const getNewKeys = ({ watchLists }: WatchlistsRoot) => watchLists.newKeys;
