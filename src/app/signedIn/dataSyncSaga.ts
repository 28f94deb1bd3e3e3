import type { UnknownAction } from '@reduxjs/toolkit';
import { call, delay, fork, put, race, select, take, takeLatest } from 'typed-redux-saga';

import { fetchAlertFeedUnreadCount } from '@/features/alerts/feed/slice';
import { fetchAlerts } from '@/features/alerts/slice';
import { fetchFavoriteReportsUpdate } from '@/features/bookmarks/reports/favorites/slice';
import { fetchBookmarkedReports } from '@/features/bookmarks/reports/slice';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { fetchNewsFail, fetchNewsSuccess } from '@/features/news/slice';
import { fetchUserProfilePreferences } from '@/features/profile/slice';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { MENU_ROUTES } from '@/hub/names';
import { untilScreen } from '@/hub/untilScreen';
import { hasFirstCards, LONGEST_WAIT } from '@/navigation/dashboard/firstCards';
import { interactionsEnd } from '@/platform/device/appLife';
import { createDelayedWorker } from '@/store/createDelayedWorker';
import { fetchMenu } from '@/store/menu/slice';
import { toggleAppState } from '@/store/settings/slice';
import { isLoggedIn } from '@/store/user/selectors';
import { login } from '@/store/user/slice';

const SYNC_INTERVAL = 300_000;

/** A moment longer, so that the next sync is surely due. */
const LONG_STAY = SYNC_INTERVAL + 1000;

/** The loads that keep the user's lists fresh. They are silent: a failure shows no notice. */
const getLoads = (): UnknownAction[] => [
  fetchBookmarks({ silent: true }),
  fetchWatchlists({ silent: true }),
  fetchAlerts({ silent: true }),
  fetchAlertFeedUnreadCount(),
  fetchMenu({ silent: true }),
  fetchBookmarkedReports(),
];

/**
 * The content that the reader waits for comes first. Most entries of the menu are loaded by the
 * sync.
 */
function* firstCardsEnd() {
  if (yield* select(hasFirstCards)) return;
  yield* race([
    take([fetchNewsSuccess, fetchNewsFail]),
    call(untilScreen, MENU_ROUTES.Main),
    delay(LONGEST_WAIT),
  ]);
}

function* syncDataWorker(occasion: 'start' | 'return' | 'stay') {
  yield* call(firstCardsEnd);
  yield* call(interactionsEnd);
  for (const load of getLoads()) yield* put(load);
  // It repeats itself. A new one would end the downloads of the one that runs.
  if (occasion !== 'stay') yield* put(fetchFavoriteReportsUpdate({ silent: true }));
  // Another device may have changed the user's formats. At a start the dashboard reads them.
  if (occasion !== 'start') yield* put(fetchUserProfilePreferences({ silent: true }));
}

/** Runs from the first time the app is ready until it ends. */
export function* dataSyncSaga() {
  const delayedSync = createDelayedWorker({ worker: syncDataWorker, delay: SYNC_INTERVAL });

  function* syncStay() {
    while (true) {
      yield* delay(LONG_STAY);
      yield* call(() => delayedSync('stay'));
    }
  }
  /** Whoever stays in the app after a sync gets what somebody who comes back would get. */
  function* keepInSync(sync: () => Generator) {
    yield* fork(sync);
    yield* race([call(syncStay), take([login, toggleAppState])]);
  }

  if (yield* select(isLoggedIn)) yield* fork(keepInSync, () => delayedSync('start'));

  // A sign-in always syncs, and does not count for the delay.
  yield* takeLatest(login, () => keepInSync(() => syncDataWorker('start')));
  yield* takeLatest(toggleAppState, function* ({ payload: { appState, prevAppState } }) {
    const hasCome = appState === 'active' && appState !== prevAppState;
    if (hasCome && (yield* select(isLoggedIn))) yield* keepInSync(() => delayedSync('return'));
  });
}
