import { createAction, createReducer } from '@reduxjs/toolkit';

import { createRecordKind } from '../records/createRecordKind';
import { sortByKeys } from '../records/itemRecords';
import { applySearchChange, SEARCH_RECORD_TYPE, searchItemShape } from './changes';
import { getSearchKey, type SavedSearch } from './savedSearch';

export const savedSearches = createRecordKind({
  name: 'searches',
  type: SEARCH_RECORD_TYPE,
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-searches',
    editMode: 'bookmark/bookmarked-searches-edit-mode',
  },
  item: searchItemShape,
  apply: applySearchChange,
});

export type SeenSavedSearch = Pick<SavedSearch, 'configKey' | 'name' | 'bookmarkTimestamp'>;

export const { fetch: fetchBookmarkedSearches } = savedSearches.actions;
/** Saves the current search of a tab: its text, and the criteria of its filters. */
export const saveFavoriteSearch = createAction<{
  label: string;
  tab: string;
  searchText: string;
  criterias: readonly unknown[];
  /** The saved one that it replaces. */
  replaced?: SeenSavedSearch;
}>('bookmark/set-favorite-search');
/** The new labels by the old ones. */
export const renameSavedSearch = createAction<Record<string, string>>(
  'bookmark/rename-saved-search',
);
export const deleteFavoriteSearch = createAction<SeenSavedSearch>(
  'bookmark/delete-favorite-search',
);
/** The searches of a folder in a new order, which is only kept on the device. */
export const replaceBookmarkedSearches = createAction<SavedSearch[]>(
  'bookmark/replace-bookmarked-searches',
);

/** The keys of the searches in the user's order. Each load adds the new ones. */
export const searchOrderReducer = createReducer<string[]>([], (builder) => {
  builder
    .addCase(savedSearches.actions.change, (order, { payload }) => {
      if (payload.kind !== 'rename') return order;
      const toKey = (page: string, name: string) =>
        getSearchKey({ configKey: { name: page }, name });
      const newKeys = new Map(
        payload.renamed.map(({ page, name, to }) => [toKey(page, name), toKey(page, to)]),
      );
      return order.map((key) => newKeys.get(key) ?? key);
    })
    .addCase(replaceBookmarkedSearches, (order, { payload }) => {
      const keys = payload.map(getSearchKey);
      return sortByKeys([...new Set([...order, ...keys])], keys, (key) => key);
    });
});
