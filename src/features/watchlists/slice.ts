import { createAction, createReducer, current } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { type ChangeQueue, changeQueue } from '@/store/changeQueue';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { getNewUUID } from '@/utils/getNewUUID';

import {
  applyChange,
  holdsAll,
  isOwn,
  removeCodes,
  type WatchlistChange,
  type WatchlistRecord,
  withNewKey,
} from './lists';

/** The service's watchlists, by their keys. */
export type Watchlists = Record<string, WatchlistRecord>;

export type WatchlistsState = ChangeQueue<WatchlistChange> & {
  /** The lists as the service holds them, as far as the app knows. */
  data: Watchlists;
  isLoading: boolean;
  errorLoadingWatchlists: unknown;
  /** The list that the user has last put a symbol into. */
  lastWatchlistKey: string | null;
  /**
   * The keys that the service has given to lists made here, by those that the lists had before:
   * a sheet may still be open that knows a list by the old one.
   */
  newKeys: Record<string, string>;
};

const initialState: WatchlistsState = {
  ...changeQueue.getDefaults<WatchlistChange>(),
  data: {},
  isLoading: false,
  errorLoadingWatchlists: null,
  lastWatchlistKey: null,
  newKeys: {},
};

/** What the lists need to know of a symbol; all but its code is for the usage events. */
export type ListedSymbol = {
  Symbol: string;
  Market_Data_Category?: string;
  Description?: string;
  Geography?: string;
  Commodity?: string;
  MetadataRows?: Record<string, string | undefined>;
};

export const fetchWatchlists = createAction(
  'watchlist/fetch',
  ({ silent = false }: { silent?: boolean } = {}) => ({ payload: { silent } }),
);
export const fetchWatchlistsFail = createAction<unknown>('watchlist/fetch-fail');
export const setWatchLists = createAction<Watchlists>('watchLists/setWatchLists');

export const createWatchlist = createAction(
  'watchlist/create-new',
  (list: { name: string; symbols: readonly ListedSymbol[] }) => ({
    payload: { ...list, key: getNewUUID() },
  }),
);
/** The service has made a list, which had another key until then. */
export const createWatchlistSuccess = createAction<{ data: WatchlistRecord; oldKey: string }>(
  'watchlist/create-new-success',
);

/** Adds symbols to one list, or takes them out of it. */
export const setSymbolsToWatchlist = createAction<{
  watchlistKey: string;
  symbols: readonly ListedSymbol[];
  type: 'add' | 'remove';
}>('watchlist/set-symbols-to-watchlist');
/** Puts symbols into these lists of the user's, and out of his others. */
export const addSymbolsToWatchlists = createAction<{
  watchlists: readonly string[];
  symbols: readonly ListedSymbol[];
}>('watchlist/add-symbols-to-watchlists');

/** The service holds this list now. */
export const updateWatchlistSuccess = createAction<WatchlistRecord>('watchlist/update-success');
/** The service has taken the changes up to this one. */
export const saveWatchlistsSuccess = createAction<number>('watchlist/save-success');
/** The service has refused the changes up to this one: it is as if the user had not made them. */
export const saveWatchlistsFail = createAction(
  'watchlist/save-fail',
  (id: number, error: unknown) => ({ payload: { id }, error }),
);

const toCodes = (symbols: readonly ListedSymbol[]) => symbols.map(({ Symbol }) => Symbol);

/** Every list with all that the user has done to it. */
export const getShownLists = ({ data, changes }: Pick<WatchlistsState, 'data' | 'changes'>) =>
  changes.reduce(
    (lists, { change }) => applyChange(lists, change),
    Object.values(data) as readonly WatchlistRecord[],
  );

const getOwnLists = (state: WatchlistsState) => getShownLists(current(state)).filter(isOwn);

export const watchlistsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchWatchlists, (state) => {
      state.errorLoadingWatchlists = null;
      state.isLoading = Object.keys(state.data).length === 0;
    })
    .addCase(fetchWatchlistsFail, (state, { payload }) => {
      state.errorLoadingWatchlists = payload;
      state.isLoading = false;
    })
    .addCase(setWatchLists, (state, { payload }) => {
      state.data = payload;
      state.isLoading = false;
    })

    .addCase(createWatchlist, (state, { payload: { key, name, symbols } }) => {
      changeQueue.add(state, { kind: 'create', key, name, codes: toCodes(symbols) });
      state.lastWatchlistKey = key;
    })
    .addCase(createWatchlistSuccess, (state, { payload: { data, oldKey } }) => {
      state.data[data.Key] = data;
      state.newKeys[oldKey] = data.Key;
      if (state.lastWatchlistKey === oldKey) state.lastWatchlistKey = data.Key;
      // From here on the list is one of the service's, and no longer a change to them.
      state.changes = state.changes.filter(
        ({ change }) => change.kind !== 'create' || change.key !== oldKey,
      );
      for (const pending of state.changes) {
        pending.change = withNewKey(pending.change, oldKey, data.Key);
      }
    })

    .addCase(setSymbolsToWatchlist, (state, { payload: { watchlistKey, symbols, type } }) => {
      const key = watchlistKey;
      const codes = toCodes(symbols);
      const list = getOwnLists(state).find(({ Key }) => Key === key);
      if (!list) return;
      if (type === 'add') {
        changeQueue.add(state, { kind: 'assign', codes, addTo: [key], removeFrom: [] });
      } else if (removeCodes(list, codes) !== list) {
        changeQueue.add(state, { kind: 'assign', codes, addTo: [], removeFrom: [key] });
      }
    })
    .addCase(addSymbolsToWatchlists, (state, { payload: { watchlists, symbols } }) => {
      const codes = toCodes(symbols);
      const lists = getOwnLists(state);
      const isChosen = ({ Key }: WatchlistRecord) => watchlists.includes(Key);
      const toKeys = (some: WatchlistRecord[]) => some.map(({ Key }) => Key);

      // What this device does not show as holding the symbols was not taken from the choice.
      const addTo = toKeys(lists.filter((list) => isChosen(list) && !holdsAll(list, codes)));
      const removeFrom = toKeys(
        lists.filter(
          (list) => !isChosen(list) && holdsAll(list, codes) && removeCodes(list, codes) !== list,
        ),
      );
      if (addTo.length + removeFrom.length > 0) {
        changeQueue.add(state, { kind: 'assign', codes, addTo, removeFrom, isFirst: true });
      }
      const last = watchlists.findLast((key) => lists.some(({ Key }) => Key === key));
      if (last) state.lastWatchlistKey = last;
    })

    .addCase(updateWatchlistSuccess, (state, { payload }) => {
      state.data[payload.Key] = payload;
    })
    .addCase(saveWatchlistsSuccess, (state, { payload }) => changeQueue.dropUpTo(state, payload))
    .addCase(saveWatchlistsFail, (state, { payload }) => changeQueue.dropUpTo(state, payload.id))

    // The lists come back too: without them, and on a bad connection, the first symbol that the
    // user wants to keep would find none to go into.
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction) => ({
      ...initialState,
      ...(payload?.watchLists as Partial<WatchlistsState> | undefined),
      newKeys: {},
      isLoading: false,
      errorLoadingWatchlists: null,
    }));
});
