import { createSelector } from 'reselect';

import type { KindRoot } from '../records/createRecordKind';
import { getSearchKey, type SavedSearch, toSavedSearches } from './savedSearch';
import { savedSearches } from './slice';

type Root = KindRoot<'searches'> & KindRoot<'searchOrder', string[]>;

const { getRecords, getChanges, isLoading } = savedSearches.selectors;

export const { hasFailed: hasBookmarkedSearchFailed } = savedSearches.selectors;

/** All saved searches, in the user's order. */
export const getSaveSearch = createSelector(
  [
    createSelector([getRecords], toSavedSearches),
    ({ bookmarks }: Root) => bookmarks.kinds.searchOrder,
  ],
  (searches, order) => {
    const placeOf = (search: SavedSearch) => {
      const place = order.indexOf(getSearchKey(search));
      return place < 0 ? order.length : place;
    };
    return [...searches].sort((a, b) => placeOf(a) - placeOf(b));
  },
);

/** The same by the names of their folders. */
export const getBookmarkedSearch = createSelector(
  [getSaveSearch],
  (searches): Record<string, SavedSearch[]> =>
    Object.fromEntries(
      searches.map(({ category }) => [
        category,
        searches.filter((one) => one.category === category),
      ]),
    ),
);

/** The searches are being read, or one is being saved or renamed. */
export const isBookmarkedSearchLoading = (state: Root) =>
  isLoading(state) || getChanges(state).some(({ change }) => change.kind !== 'delete');
