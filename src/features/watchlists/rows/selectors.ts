import { createSelector } from 'reselect';

import { type PagingStatus, restartList } from '@/store/createPagingReducerHandler';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { getKeySymbols, type WatchlistsRoot } from '../selectors';
import { sortFetchedSymbols } from './helpers';
import type { WatchlistRows } from './slice';

export type WatchlistRowsRoot = WatchlistsRoot & RootWith<'watchlistRows'>;

/** A list that has not been requested yet is about to be. */
const notLoaded: WatchlistRows = restartList();

export const getWatchListSymbolsDataByKey =
  (key: string) =>
  ({ watchlistRows }: WatchlistRowsRoot) =>
    getOwn(watchlistRows, key) ?? notLoaded;

const getHeldRows = (key: string) => (state: WatchlistRowsRoot) =>
  getWatchListSymbolsDataByKey(key)(state).data;

/** The loaded rows of a list in its order. */
export const getSortedSymbols = (key: string) =>
  createSelector([getHeldRows(key), getKeySymbols(key)], sortFetchedSymbols);

/**
 * The codes of these rows. Compared entry by entry, so that the result stays the same while prices
 * change.
 */
export const getSymbolCodes = (key: string) =>
  createSelector([getSortedSymbols(key)], (rows) => rows.map((row) => row.Symbol));

export const getSymbolRow = (key: string, code: string) => (state: WatchlistRowsRoot) =>
  getHeldRows(key)(state).findLast((row) => row.Symbol === code);

/** The load state of the list; compare it member by member. */
export const getRowsStatus =
  (key: string) =>
  (state: WatchlistRowsRoot): PagingStatus => {
    const { loadType, nextPage, error, errorFrom } = getWatchListSymbolsDataByKey(key)(state);
    return { loadType, nextPage, error, errorFrom };
  };

/** The codes that were added to a list after its rows were loaded, as one text. */
export const getUnloadedCodes = (key: string) =>
  createSelector(
    [
      getKeySymbols(key),
      (state: WatchlistRowsRoot) => getWatchListSymbolsDataByKey(key)(state).symbolCodes,
    ],
    (codes, loaded) => (loaded ? codes.filter((code) => !loaded.includes(code)).join() : ''),
  );
