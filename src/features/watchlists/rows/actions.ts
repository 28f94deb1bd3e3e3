import { createAction } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';

import type { KeptRows, WatchlistRow } from './helpers';

/** With `CatchUp` the app loads by itself, so that a failure shows no notice. */
export const fetchSymbols = createAction<{
  key: string;
  loadType: LoadType;
  /** Loads several further pages at once, for a table, which says by itself what it lacks. */
  toEnd?: boolean;
}>('watchlist/fetch-symbols');
export const fetchSymbolsSuccess = createAction<{
  key: string;
  Items: WatchlistRow[];
  Page: number;
  Total: number;
  symbolCodes: string[];
}>('watchlist/fetch-symbols-success');
/** Takes the rows that are kept of the list, if nothing else can be had. */
export const fetchSymbolsFail = createAction(
  'watchlist/fetch-symbols-fail',
  (error: unknown, key: string, kept: readonly WatchlistRow[] = []) => ({
    payload: { key, kept },
    error,
  }),
);

/** Reads the rows of a list that are not shown yet, to be kept with the others. */
export const keepRest = createAction<string>('watchlist/keep-rest');

/** The rows of a list as they are now, to be shown without a connection. */
export const keepRows = createAction<{ key: string } & KeptRows>('watchlist/keep-rows');
