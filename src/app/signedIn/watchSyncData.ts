import { createSelector } from 'reselect';

import {
  type BookmarksRoot,
  getLastBookmarkList,
  getWatchBffData,
} from '@/features/bookmarks/selectors';
import { getCodes, isOwn } from '@/features/watchlists/lists';
import { getOrderedWatchlists } from '@/features/watchlists/selectors';
import type { UserSettingsSyncData, WatchListSyncData } from '@/services/watch/watch';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserFlags, isChinaUser, userData, type UserRoot } from '@/store/user/selectors';
import { getZoneName } from '@/utils/zoneOffsets';

/** The data about the signed-in user for the watch. */
export function getUserSettingsSyncData(state: UserRoot): UserSettingsSyncData {
  const preferences = getPreferences(state);
  const { culture, utcOffset } = preferences;
  const { keyOnlineUser, internalUser } = userData(state);
  const { hasNews, hasReports, hasWatchListAccess } = getUserFlags(state);
  return {
    isChinaUser: isChinaUser(state),
    culture,
    utcOffset,
    abbreviation: getZoneName(preferences),
    keyOnlineUser,
    isInternalUser: internalUser,
    hasNews,
    hasReports,
    hasWatchListAccess,
  };
}

const getPositions = (keys: readonly string[]) =>
  Object.fromEntries(keys.map((key, position) => [key, position]));

/** The order of the user's own lists, and of the symbols in each; the watch shows no others. */
export const getWatchListSyncData = createSelector(
  [getOrderedWatchlists],
  (all): WatchListSyncData => {
    const lists = all.filter(isOwn);
    return {
      watchListOrder: getPositions(lists.map(({ Key }) => Key)),
      watchListSymbolsSortOrder: Object.fromEntries(
        lists.map((list) => [list.Key, getPositions(getCodes(list))]),
      ),
    };
  },
);

/** The bookmarks in the service's form, and the name of the list that was used last. */
export const getBookmarkSyncData = (state: BookmarksRoot) => ({
  object: getWatchBffData(state) ?? undefined,
  lastCategory: getLastBookmarkList(state)?.name,
});
