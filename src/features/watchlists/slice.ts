import { createAction, createReducer, current, original } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';
import { fetchPriceProfileSuccess, settlePrices } from '@/features/prices/actions';
import { withNewestPrices } from '@/features/prices/newestPrices';
import type { PriceSymbol } from '@/records/prices/types';
import { appReady } from '@/store/appReady';
import { type ChangeQueue, changeQueue } from '@/store/changeQueue';
import { createDeleteListActions } from '@/store/createDeleteListActions';
import { createEditModeActions } from '@/store/createEditModeActions';
import { createSortActions } from '@/store/createSortActions';
import { editModeHelper } from '@/store/editModeHelper';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { write } from '@/store/write';
import { getNewUUID } from '@/utils/getNewUUID';

import {
  applyChange,
  holdsAll,
  isOwn,
  removeCodes,
  type WatchlistChange,
  type WatchlistEntry,
  type WatchlistRecord,
  withNewKey,
} from './lists';
import { keepRows } from './rows/actions';
import type { KeptRows } from './rows/helpers';

/** The service's watchlists, by their keys. */
export type Watchlists = Record<string, WatchlistRecord>;

export type WatchlistsState = ChangeQueue<WatchlistChange> & {
  /** The last known lists of the service. */
  data: Watchlists;
  /** What was last loaded of each list's rows, by its key. */
  keptRows: Record<string, KeptRows>;
  /** The user's own lists have been read on this device. */
  areOwnRead: boolean;
  isLoading: boolean;
  /** The user's own lists could not be read. */
  errorLoadingWatchlists: unknown;
  /** The list to which the user has last added a symbol. */
  lastWatchlistKey: string | null;
  /**
   * The keys that the service has given to new lists, by their temporary ones: an open sheet may
   * still use the old key.
   */
  newKeys: Record<string, string>;
  /**
   * The positions of the lists: 0, 1, 2 ... for the user's own, -1000, -1001 ... for the others.
   */
  sortOrder: Record<string, number>;
  /** The order that the sheet of lists restores unless it is confirmed. */
  preSortOrder: Record<string, number>;
  /** The name that is being typed, by the key of its list. */
  editMode: Record<string, { name: string }>;
  /** A new list that the watchlist screen has to show. */
  newWatchlistKey: string | null;
  /** The symbols whose price profiles were opened last, newest first. */
  recentViewedSymbols: { isLoading: boolean; items: PriceSymbol[] };
};

declare module '@/store/slices' {
  interface Slices {
    watchLists: WatchlistsState;
  }
}

const initialState: WatchlistsState = {
  ...changeQueue.getDefaults<WatchlistChange>(),
  data: {},
  keptRows: {},
  areOwnRead: false,
  isLoading: false,
  errorLoadingWatchlists: null,
  lastWatchlistKey: null,
  newKeys: {},
  sortOrder: {},
  preSortOrder: {},
  editMode: {},
  newWatchlistKey: null,
  recentViewedSymbols: { isLoading: false, items: [] },
};

/** The data of a symbol for the lists; all but its code is for the usage events. */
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
/** The loaded lists are the same as before, and keep their order. */
export const noNeedToUpdateWatchlists = createAction('watchlist/no-need-to-update-watchlists');

export const { setListsSortOrder: setWatchListsSortOrder } = createSortActions<
  never,
  never,
  WatchlistEntry
>('watchlist');
export const saveWatchlistPreOrder = createAction('watchlist/save-pre-sortOrder');
export const resetWatchlistOrder = createAction('watchlist/reset-order');

export const { startEditMode, setEditModeName, cancelEditMode, endEditMode } =
  createEditModeActions('watchlist');
export const { deleteList: deleteWatchlist, deleteListSuccess: deleteWatchlistSuccess } =
  createDeleteListActions('watchlist');
/** Takes the codes of the loaded rows in their new order. */
export const setSymbolsSortOrder = createAction<{ id: string; payload: string[] }>(
  'watchlist/set-symbols-order',
);

/** Takes the key of the list for which they are offered. */
export const fetchRecentViewedSymbols = createAction<string | undefined>(
  'watchlist/update-recently-viewed-symbols',
);
export const fetchRecentViewedSymbolsSuccess = createAction<PriceSymbol[]>(
  'watchlist/update-recently-viewed-symbols-success',
);
export const fetchRecentViewedSymbolsFail = createAction<unknown>(
  'watchlist/update-recently-viewed-symbols-fail',
);

export const createWatchlist = createAction(
  'watchlist/create-new',
  (list: {
    name: string;
    symbols: readonly ListedSymbol[];
    navigateToWatchlistRoute?: boolean;
  }) => ({
    payload: { ...list, key: getNewUUID() },
  }),
);
/** The service has created a list, which had a temporary key until then. */
export const createWatchlistSuccess = createAction<{
  data: WatchlistRecord;
  oldKey: string;
  symbols: readonly ListedSymbol[];
}>('watchlist/create-new-success');

/** Adds symbols to one list, or takes them out of it. */
export const setSymbolsToWatchlist = createAction<{
  watchlistKey: string;
  symbols: readonly ListedSymbol[];
  type: 'add' | 'remove';
}>('watchlist/set-symbols-to-watchlist');
/** Adds symbols to these lists of the user, and removes them from all others. */
export const addSymbolsToWatchlists = createAction<{
  watchlists: readonly string[];
  symbols: readonly ListedSymbol[];
}>('watchlist/add-symbols-to-watchlists');

/** The list is now saved at the service in this form. */
export const updateWatchlistSuccess = createAction<WatchlistRecord>('watchlist/update-success');
/** The service has accepted the changes up to this one. */
export const saveWatchlistsSuccess = createAction<number>('watchlist/save-success');
/** The service has refused the changes up to this one, so they are undone. */
export const saveWatchlistsFail = createAction(
  'watchlist/save-fail',
  (id: number, error: unknown) => ({ payload: { id }, error }),
);
/** Without a connection, the changes are sent later. */
export const saveWatchlistsLater = createAction('watchlist/save-later');

const toCodes = (symbols: readonly ListedSymbol[]) => symbols.map(({ Symbol }) => Symbol);

/** All lists with the changes of the user. */
export const getShownLists = ({ data, changes }: Pick<WatchlistsState, 'data' | 'changes'>) =>
  changes.reduce(
    (lists, { change }) => applyChange(lists, change),
    Object.values(data) as readonly WatchlistRecord[],
  );

const getOwnLists = (state: WatchlistsState) => getShownLists(current(state)).filter(isOwn);

const findOwnList = (state: WatchlistsState, key: string) =>
  getOwnLists(state).find(({ Key }) => Key === key);

function moveEntry<Value>(entries: Record<string, Value>, from: string, to: string) {
  const value = entries[from];
  if (value === undefined) return;
  entries[to] = value;
  delete entries[from];
}

const pickEntries = <Value>(entries: Record<string, Value>, keys: readonly string[]) =>
  Object.fromEntries(Object.entries(entries).filter(([key]) => keys.includes(key)));

export const watchlistsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchWatchlists, (state) => {
      const types = new Set(Object.values(state.data).map(({ watchlistType }) => watchlistType));
      state.isLoading = types.size < (state.errorLoadingWatchlists ? 2 : 1);
      state.errorLoadingWatchlists = null;
    })
    .addCase(fetchWatchlistsFail, (state, { payload }) => {
      state.errorLoadingWatchlists = payload;
      state.isLoading = false;
    })
    .addCase(setWatchLists, (state, { payload }) => {
      state.data = payload;
      state.areOwnRead ||= !state.errorLoadingWatchlists;
      state.isLoading = false;
      // Keeps a name that is being typed, unless its list has been deleted.
      const keys = getOwnLists(state).map(({ Key }) => Key);
      // The list that is used by default stays the same one when others are renamed.
      if (!keys.includes(state.lastWatchlistKey ?? ''))
        state.lastWatchlistKey = keys.at(-1) ?? null;
      state.editMode = pickEntries(state.editMode, keys);
      state.keptRows = pickEntries(state.keptRows, Object.keys(payload));
    })

    .addCase(setWatchListsSortOrder, (state, { payload }) => {
      const curated = payload.filter((list) => !isOwn(list));
      state.sortOrder = {
        ...editModeHelper.setSortOrder(payload.filter(isOwn)),
        ...editModeHelper.setNegativeSortOrder(curated, AppConstants.PUBLIC_WATCHLIST_START_INDEX),
      };
    })
    .addCase(saveWatchlistPreOrder, (state) => {
      state.preSortOrder = { ...state.sortOrder };
    })
    .addCase(resetWatchlistOrder, (state) => {
      state.sortOrder = { ...state.preSortOrder };
    })

    .addCase(startEditMode, (state, { payload: key }) => {
      if (findOwnList(state, key)) editModeHelper.startEditMode(state, key);
    })
    .addCase(setEditModeName, (state, { payload }) =>
      editModeHelper.setEditModeName(state, payload),
    )
    .addCase(cancelEditMode, (state, { payload: key }) => {
      delete state.editMode[key];
    })
    .addCase(endEditMode, (state, { payload: key }) => {
      const name = editModeHelper.endEditModeSuccess(state, key);
      const list = findOwnList(state, key);
      if (list && name && name !== list.Name) changeQueue.add(state, { kind: 'rename', key, name });
    })
    .addCase(appReady, (state) => {
      if (Object.keys(state.editMode).length > 0) state.editMode = {};
    })
    .addCase(setSymbolsSortOrder, (state, { payload: { id: key, payload: codes } }) => {
      if (findOwnList(state, key)) changeQueue.add(state, { kind: 'order', key, codes });
    })
    .addCase(deleteWatchlist, (state, { payload: { key } }) => {
      if (findOwnList(state, key)) changeQueue.add(state, { kind: 'delete', key });
      delete state.editMode[key];
    })
    .addCase(deleteWatchlistSuccess, (state, { payload: key }) => {
      delete state.data[key];
      delete state.keptRows[key];
      delete state.sortOrder[key];
    })
    .addCase(keepRows, (state, { payload: { key, ...rows } }) => {
      write(state.keptRows, { [key]: rows });
    })
    .addCase(settlePrices, (state, { payload }) => {
      for (const [key, rows] of Object.entries(original(state)?.keptRows ?? {})) {
        const data = withNewestPrices(rows.data, payload);
        if (data !== rows.data) write(state.keptRows, { [key]: { ...rows, data } });
      }
    })

    .addCase(createWatchlist, (state, { payload }) => {
      const { key, name, symbols } = payload;
      changeQueue.add(state, { kind: 'create', key, name, codes: toCodes(symbols) });
      state.lastWatchlistKey = key;
      state.newWatchlistKey = payload.navigateToWatchlistRoute ? key : null;
      state.sortOrder[key] = Math.max(-1, ...Object.values(state.sortOrder)) + 1;
    })
    .addCase(createWatchlistSuccess, (state, { payload: { data, oldKey } }) => {
      state.data[data.Key] = data;
      state.newKeys[oldKey] = data.Key;
      if (state.lastWatchlistKey === oldKey) state.lastWatchlistKey = data.Key;
      for (const entries of [state.sortOrder, state.preSortOrder]) {
        moveEntry(entries, oldKey, data.Key);
      }
      moveEntry(state.editMode, oldKey, data.Key);
      // The list exists at the service now, so its creation is no longer a pending change.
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
      const list = findOwnList(state, key);
      if (!list) return;
      if (type === 'add') {
        changeQueue.add(state, { kind: 'assign', codes, addTo: [key], removeFrom: [] });
        state.lastWatchlistKey = key;
      } else if (removeCodes(list, codes) !== list) {
        changeQueue.add(state, { kind: 'assign', codes, addTo: [], removeFrom: [key] });
      }
    })
    .addCase(addSymbolsToWatchlists, (state, { payload: { watchlists, symbols } }) => {
      const codes = toCodes(symbols);
      const lists = getOwnLists(state);
      const isChosen = ({ Key }: WatchlistRecord) => watchlists.includes(Key);
      const toKeys = (some: WatchlistRecord[]) => some.map(({ Key }) => Key);

      // Only lists that this device shows with the symbols can have been unticked.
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
    .addCase(saveWatchlistsFail, (state, { payload }) => changeQueue.refuseUpTo(state, payload.id))
    .addCase(saveWatchlistsLater, changeQueue.holdBack)

    .addCase(fetchPriceProfileSuccess, ({ recentViewedSymbols: recent }, { payload }) => {
      const { symbolMetadata } = payload;
      // A row without its day would pass for an old price.
      const viewed = { ...symbolMetadata, AssessmentDate: symbolMetadata.AssessedDatetime };
      const others = recent.items.filter((row) => row.Symbol !== viewed.Symbol);
      recent.items = [viewed, ...others].slice(0, AppConstants.RECENT_SYMBOL_COUNT_TABLET);
    })
    .addCase(fetchRecentViewedSymbols, ({ recentViewedSymbols: recent }) => {
      recent.isLoading = true;
    })
    .addCase(fetchRecentViewedSymbolsSuccess, ({ recentViewedSymbols: recent }, { payload }) => {
      recent.isLoading = false;
      recent.items = recent.items.map(
        (held) => payload.find((row) => row.Symbol === held.Symbol) ?? held,
      );
    })
    .addCase(fetchRecentViewedSymbolsFail, ({ recentViewedSymbols: recent }) => {
      recent.isLoading = false;
    })

    // The lists are restored too. Otherwise, on a bad connection, there would be no list yet for
    // the first symbol that the user saves.
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): WatchlistsState => ({
      ...initialState,
      ...(payload?.watchLists as Partial<WatchlistsState> | undefined),
      newKeys: {},
      editMode: {},
      newWatchlistKey: null,
      isLoading: false,
      errorLoadingWatchlists: null,
      isHeldBack: false,
    }));
});
