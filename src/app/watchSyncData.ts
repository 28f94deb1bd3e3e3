import {
  type BookmarksRoot,
  getLastBookmarkList,
  getWatchBffData,
} from '@/features/bookmarks/selectors';
import type { UserSettingsSyncData, WatchListSyncData } from '@/services/watch/watch';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserFlags, isChinaUser, userData, type UserRoot } from '@/store/user/selectors';

/** What the watch has to know of the signed-in user. */
export function getUserSettingsSyncData(state: UserRoot): UserSettingsSyncData {
  const { culture, utcOffset, timeZoneAbbreviation } = getPreferences(state);
  const { keyOnlineUser, internalUser } = userData(state);
  const { hasNews, hasReports, hasWatchListAccess } = getUserFlags(state);
  return {
    isChinaUser: isChinaUser(state),
    culture,
    utcOffset,
    abbreviation: timeZoneAbbreviation,
    keyOnlineUser,
    isInternalUser: internalUser,
    hasNews,
    hasReports,
    hasWatchListAccess,
  };
}

type Positions = Record<string, number>;

/** Selectors of the watchlists that the watch shows. The app does not have them yet. */
const features = {
  getWatchlistOrder: (_state: UserRoot): Positions => ({}),
  getWatchlistSortOrder: (_state: UserRoot): Record<string, Positions> => ({}),
};

/** The watchlists in their order, without those that are not shown: their positions are negative. */
export function createWatchListSyncData(
  order: Positions,
  symbolOrders: Record<string, Positions>,
): WatchListSyncData {
  const isShown = ([key]: [string, unknown]) => (order[key] ?? 0) >= 0;
  return {
    watchListOrder: Object.fromEntries(Object.entries(order).filter(isShown)),
    watchListSymbolsSortOrder: Object.fromEntries(Object.entries(symbolOrders).filter(isShown)),
  };
}

export const getWatchListSyncData = (state: UserRoot) =>
  createWatchListSyncData(features.getWatchlistOrder(state), features.getWatchlistSortOrder(state));

/** The saved articles, with the list used last. */
export const getBookmarkSyncData = (state: BookmarksRoot) => ({
  object: getWatchBffData(state) ?? undefined,
  lastCategory: getLastBookmarkList(state)?.name,
});
