import { createSelector } from 'reselect';

import { t } from '@/i18n/t';
import { getStringValue, type SettingsRoot } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';
import { inputValidation } from '@/utils/inputValidation';

import { getCodes, holdsAll, isOwn, toEntry, type WatchlistRecord } from './lists';
import type { WatchListTabType } from './service';
import { getShownLists, type ListedSymbol } from './slice';

export type WatchlistsRoot = RootWith<'watchLists'>;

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

export const getWatchlistOrder = ({ watchLists }: WatchlistsRoot) => watchLists.sortOrder;

/** All lists in display order; one without a place in it comes first. */
export const getOrderedWatchlists = createSelector(
  [getWatchListsData, getWatchlistOrder],
  (lists, order) => {
    const getRank = ({ Key }: WatchlistRecord) => Math.abs(getOwn(order, Key) ?? 0);
    return [...lists].sort((a, b) => getRank(a) - getRank(b));
  },
);

export const getPrivateWatchlist = createSelector([getOrderedWatchlists], (lists) =>
  lists.filter(isOwn).map(toEntry),
);

export const getTavrinWatchlist = createSelector([getOrderedWatchlists], (lists) =>
  lists.filter((list) => !isOwn(list)).map(toEntry),
);

/** The lists of one kind with the number of their symbols. */
export const getWlKeySymbolLenList = (type: WatchListTabType) =>
  createSelector([getOrderedWatchlists], (lists) =>
    lists
      .filter(({ watchlistType }) => watchlistType === type)
      .map((list) => ({ ...toEntry(list), symbolLength: getCodes(list).length })),
  );

export const getWatchListByKey = (key: string) => (state: WatchlistsRoot) =>
  getWatchListsData(state).find(({ Key }) => Key === key);

const noCodes: readonly string[] = [];

export const getKeySymbols =
  (key: string) =>
  (state: WatchlistsRoot): readonly string[] => {
    const list = getWatchListByKey(key)(state);
    return list ? getCodes(list) : noCodes;
  };

export const hasTavrinWatchListData = (state: WatchlistsRoot) =>
  !getWatchListsData(state).every(isOwn);

/** In lower case. */
export const getWatchListNames = createSelector([getWatchListsData], (lists) =>
  lists.map(({ Name }) => Name.toLowerCase()),
);

/** The list to which the next symbol is added; null for a user without lists. */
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

export const getNewWatchlistKey = ({ watchLists }: WatchlistsRoot) => watchLists.newWatchlistKey;

export const getWatchListsIsLoading = ({ watchLists }: WatchlistsRoot) => watchLists.isLoading;

export const getErrorLoadingWatchlists = ({ watchLists }: WatchlistsRoot) =>
  watchLists.errorLoadingWatchlists;

/** Otherwise the user may have lists that are not known here. */
export const areOwnListsRead = ({ watchLists }: WatchlistsRoot) => watchLists.areOwnRead;

/** Whether no list of a kind is known only because the last read has failed. */
export const areListsMissing = (type: WatchListTabType) => (state: WatchlistsRoot) =>
  Boolean(getErrorLoadingWatchlists(state)) &&
  !getWatchListsData(state).some(({ watchlistType }) => watchlistType === type) &&
  !(isOwn({ watchlistType: type }) && areOwnListsRead(state));

/** The view mode for the prices of the user's lists. */
export const getViewMode = (state: SettingsRoot) =>
  getStringValue(SettingsKeys.watchListDisplayOptions)(state) || 'default';

export const getWatchlistEditMode = ({ watchLists }: WatchlistsRoot) => watchLists.editMode;

export const isEditModeActive = (state: WatchlistsRoot) =>
  Object.keys(getWatchlistEditMode(state)).length > 0;

function findNameError(name: string, others: readonly WatchlistRecord[]): string | undefined {
  if (!name.trim()) return t('watchlist.emptyNameError');
  if (inputValidation.checkInjection(name)) return t('common.error.containRoundBrackets');
  if (inputValidation.checkSpecialChars(name, inputValidation.angleBrackets)) {
    return t('common.error.containAngleBrackets');
  }
  const isTaken = others.some(
    ({ Name }) => Name.trim().toLowerCase() === name.trim().toLowerCase(),
  );
  return isTaken ? t('watchlist.existingNameError') : undefined;
}

export const createWatchlistSelectorsById = (key = '') => ({
  /** The name that is being typed and its error; null unless the list is being edited. */
  getEditMode: createSelector([getWatchListsData, getWatchlistEditMode], (lists, editMode) => {
    const entry = getOwn(editMode, key);
    if (!entry) return null;
    const others = lists.filter(({ Key }) => Key !== key);
    const own = lists.find(({ Key }) => Key === key);
    // Another device may have made a list of the same name. That is no reason to stay here.
    const { name = own?.Name ?? '' } = entry;
    return { name, error: name === own?.Name ? undefined : findNameError(name, others) };
  }),
});
