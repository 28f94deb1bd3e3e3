import { call, fork, select, takeLatest } from 'typed-redux-saga';

import { getCredentials } from '@/auth/credentialStore';
import {
  fetchBookmarksSuccess,
  saveBookmarksFail,
  saveBookmarksSuccess,
} from '@/features/bookmarks/slice';
import { geAllNewsAppliedFilters } from '@/features/news/selectors';
import { fetchUserProfilePreferencesSuccess } from '@/features/profile/slice';
import {
  resetWatchlistOrder,
  saveWatchlistsFail,
  saveWatchlistsSuccess,
  setSymbolsToWatchlist,
  setWatchLists,
  setWatchListsSortOrder,
} from '@/features/watchlists/slice';
import { watch } from '@/services/watch/watch';
import { createDelayedWorker } from '@/store/createDelayedWorker';
import { toggleAppState } from '@/store/settings/slice';
import { createLMESessionFail, createLMESessionSuccess } from '@/store/user/lmeSessionActions';
import { isLoggedIn } from '@/store/user/selectors';
import { login, logout } from '@/store/user/slice';

import {
  getBookmarkSyncData,
  getUserSettingsSyncData,
  getWatchListSyncData,
} from './watchSyncData';

const SYNC_INTERVAL = 30_000;

// Every change of the user ends as saved or as refused. A refusal counts too, since the watch may
// have got the change while it was pending.
const watchlistChanges = [
  setWatchLists,
  setWatchListsSortOrder,
  resetWatchlistOrder,
  setSymbolsToWatchlist,
  saveWatchlistsSuccess,
  saveWatchlistsFail,
];
const bookmarkChanges = [fetchBookmarksSuccess, saveBookmarksSuccess, saveBookmarksFail];

/**
 * If the watch cannot be reached, it gets the data with the next change; the user sees no notice.
 */
const withoutFailure = <Args extends unknown[]>(worker: (...args: Args) => Generator) =>
  function* silentWorker(...args: Args) {
    try {
      yield* worker(...args);
    } catch {
      // No credentials are stored, or the watch cannot be reached.
    }
  };

function* syncFilters() {
  const object = yield* select(geAllNewsAppliedFilters);
  yield* call(watch.sendFilterUpdates, { object, screenName: 'all_new_filter' });
}

function* syncCredentials(isManual?: boolean) {
  const { username, password } = yield* call(getCredentials, { protect: false });
  yield* call(watch.sendLoginInformation, {
    isManual,
    userSettingsSyncData: yield* select(getUserSettingsSyncData),
    watchListSyncData: yield* select(getWatchListSyncData),
    email: username,
    password,
  });
  yield* call(syncFilters);
}

/** Keeps the companion watch up to date, from the first time the app is ready until it ends. */
export function* watchSyncSaga() {
  // Without a watch the credentials are not even read.
  if (!watch.isSupported()) return;
  const delayedSync = withoutFailure(
    createDelayedWorker({ worker: syncCredentials, delay: SYNC_INTERVAL }),
  );

  if (yield* select(isLoggedIn)) yield* fork(delayedSync);

  // A sign-in always syncs, and does not count for the delay.
  yield* takeLatest(
    login,
    withoutFailure(() => syncCredentials(true)),
  );
  yield* takeLatest(
    logout,
    withoutFailure(function* ({ payload }: ReturnType<typeof logout>) {
      yield* call(watch.sendLogout, { isManual: !payload?.isSessionExpire });
    }),
  );
  yield* takeLatest(
    toggleAppState,
    withoutFailure(function* ({ payload }: ReturnType<typeof toggleAppState>) {
      const hasCome = payload.appState === 'active' && payload.prevAppState !== 'active';
      if (!hasCome || !(yield* select(isLoggedIn))) return;
      yield* call(delayedSync);
      yield* call(watch.sendUserSettingsData, yield* select(getUserSettingsSyncData));
    }),
  );
  yield* takeLatest(
    [createLMESessionSuccess, createLMESessionFail],
    withoutFailure(function* ({
      payload,
    }: ReturnType<typeof createLMESessionSuccess | typeof createLMESessionFail>) {
      yield* call(watch.sendLMESessionDetails, payload);
    }),
  );
  yield* takeLatest(fetchUserProfilePreferencesSuccess, withoutFailure(syncFilters));
  yield* takeLatest(
    watchlistChanges,
    withoutFailure(function* () {
      watch.sendWatchListUpdates(yield* select(getWatchListSyncData));
    }),
  );
  yield* takeLatest(
    bookmarkChanges,
    withoutFailure(function* () {
      const bookmarks = yield* select(getBookmarkSyncData);
      if (bookmarks.object ?? bookmarks.lastCategory) {
        yield* call(watch.sendBookmarkUpdates, bookmarks);
      }
    }),
  );
}
