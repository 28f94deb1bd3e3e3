import { createAction, createReducer, original, SHOULD_AUTOBATCH } from '@reduxjs/toolkit';

import { REHYDRATE } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';
import { settlePrices } from '@/features/prices/actions';
import { withNewestPrices } from '@/features/prices/newestPrices';
import type { RealtimePriceItem } from '@/services/realtime/realtimeItems';
import {
  createPagingReducerHandler,
  failLoad,
  type PagingState,
  startLoad,
} from '@/store/createPagingReducerHandler';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { renewRows, updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import {
  addSymbolsToWatchlists,
  createWatchlist,
  createWatchlistSuccess,
  deleteWatchlistSuccess,
  setSymbolsToWatchlist,
  type WatchlistsState,
} from '../slice';
import { fetchSymbols, fetchSymbolsFail, fetchSymbolsSuccess } from './actions';
import type { KeptRows, WatchlistRow } from './helpers';

/**
 * The loaded prices of one list. The list's codes decide which of them are shown, and in which
 * order, so a refused change has nothing to undo here.
 */
export type WatchlistRows = PagingState<WatchlistRow> & {
  /**
   * The codes for which the first page was requested. Further pages use the same ones, or they
   * would skip rows.
   */
  symbolCodes?: string[];
};

/**
 * By the keys of the lists. Not stored, because it changes with every live price; the lists store a
 * copy of their rows.
 */
export type WatchlistRowsState = Record<string, WatchlistRows>;

declare module '@/store/slices' {
  interface Slices {
    watchlistRows: WatchlistRowsState;
  }
}

export const updateSymbolData = createAction(
  'watchlist/update-symbol-data',
  (watchlistKey: string, symbol: RealtimePriceItem) => ({
    payload: { symbol, watchlistKey },
    meta: { [SHOULD_AUTOBATCH]: true },
  }),
);

/** Prices that were loaded again, because some may have been missed. */
export const renewSymbols = createAction<{ key: string; rows: WatchlistRow[] }>(
  'watchlist/renew-symbols',
);

const paging = createPagingReducerHandler();

function getList(state: WatchlistRowsState, key: string): WatchlistRows {
  const list = getOwn(state, key) ?? paging.getDefaults<WatchlistRow>();
  state[key] = list;
  return list;
}

/** Added symbols are shown at once, with the data that is known so far. */
function addRows(state: WatchlistRowsState, key: string, rows: readonly WatchlistRow[]) {
  const { data } = getList(state, key);
  const known = new Set(data.map((row) => row.Symbol));
  data.push(...rows.filter((row) => !known.has(row.Symbol)));
}

export const watchlistRowsReducer = createReducer<WatchlistRowsState>({}, (builder) => {
  builder
    .addCase(fetchSymbols, (state, { payload: { key, loadType } }) => {
      const list = getList(state, key);
      // No page may come between: it would be one of the old rows.
      write(list, startLoad(list, loadType === LoadType.CatchUp ? LoadType.Load : loadType));
    })
    .addCase(
      fetchSymbolsSuccess,
      (state, { payload: { key, Items, Page, Total, symbolCodes } }) => {
        state[key] = { ...paging.success(getList(state, key), Items, Page, Total), symbolCodes };
      },
    )
    .addCase(fetchSymbolsFail, (state, { payload: { key, kept }, error }) => {
      const list = getList(state, key);
      write(list, failLoad(list, error));
      addRows(state, key, kept);
    })
    .addCase(updateSymbolData, (state, { payload: { symbol, watchlistKey } }) => {
      const list = getOwn(state, watchlistKey);
      // Reads the original state, because the draft would create a draft of every row, many times a
      // second.
      const rows = list && original(list)?.data;
      const updated = rows && updateSymbolDataHelper(symbol, rows);
      if (list && updated && updated !== rows) list.data = updated;
    })

    .addCase(renewSymbols, (state, { payload: { key, rows } }) => {
      const list = getOwn(state, key);
      if (list) list.data = renewRows(list.data, rows);
    })

    .addCase(settlePrices, (state, { payload }) => {
      for (const [key, { data }] of Object.entries(original(state) ?? {})) {
        const settled = withNewestPrices(data, payload);
        if (settled !== data) getList(state, key).data = settled;
      }
    })

    .addCase(setSymbolsToWatchlist, (state, { payload: { watchlistKey, symbols, type } }) => {
      if (type === 'add') addRows(state, watchlistKey, symbols);
    })
    .addCase(addSymbolsToWatchlists, (state, { payload: { watchlists, symbols } }) => {
      for (const key of watchlists) addRows(state, key, symbols);
    })
    .addCase(createWatchlist, (state, { payload: { key, symbols } }) =>
      addRows(state, key, symbols),
    )
    .addCase(createWatchlistSuccess, (state, { payload: { data, oldKey } }) => {
      state[data.Key] = { ...getList(state, oldKey), loadType: LoadType.Idle };
      delete state[oldKey];
    })
    .addCase(deleteWatchlistSuccess, (state, { payload: key }) => {
      delete state[key];
    })
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction) => {
      const { keptRows = {} } = (payload?.watchLists ?? {}) as Partial<WatchlistsState>;
      const restore = (rows: KeptRows) => ({ ...paging.getDefaults<WatchlistRow>(), ...rows });
      return Object.fromEntries(
        Object.entries(keptRows).map(([key, rows]) => [key, restore(rows)]),
      );
    });
});
