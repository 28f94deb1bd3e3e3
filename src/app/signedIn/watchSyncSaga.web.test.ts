import type { UnknownAction } from '@reduxjs/toolkit';

import { bookmarksSaga } from '@/features/bookmarks/effects';
import {
  addToBookmarkList,
  bookmarksReducer,
  createBookmarkList,
  deleteList,
  fetchBookmarks,
} from '@/features/bookmarks/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { watchlistsSaga } from '@/features/watchlists/effects';
import { watchlistsApi } from '@/features/watchlists/service';
import {
  addSymbolsToWatchlists,
  createWatchlist,
  fetchWatchlists,
  setSymbolsToWatchlist,
  setWatchLists,
  watchlistsReducer,
} from '@/features/watchlists/slice';
import { watch } from '@/services/watch/watch';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { watchSyncSaga } from './watchSyncSaga';

const service = setUpTestService();

jest.spyOn(watch, 'isSupported').mockReturnValue(true);
const sendWatchlists = jest.spyOn(watch, 'sendWatchListUpdates').mockImplementation();
const sendBookmarks = jest.spyOn(watch, 'sendBookmarkUpdates').mockResolvedValue();

async function start() {
  const { store, actions } = createTestStore({
    sagas: [watchlistsSaga, bookmarksSaga],
    lastingSagas: [watchSyncSaga],
    reducers: {
      watchLists: watchlistsReducer,
      bookmarks: bookmarksReducer,
      lastFetchDates: lastFetchDatesReducer,
    },
  });
  await signInTestUser(store, 'news@example.com');
  /** Makes a change as the user would, and waits until the service has accepted or refused it. */
  const change = async (action: UnknownAction) => {
    store.dispatch(action);
    await until(() => {
      const { watchLists, bookmarks } = store.getState();
      return watchLists.changes.length + bookmarks.changes.length === 0;
    });
  };
  return { ...store, actions, change };
}

test('the watch learns what becomes of the watchlists', async () => {
  const { dispatch, actions, change } = await start();
  const getTold = () => sendWatchlists.mock.lastCall?.[0].watchListSymbolsSortOrder;
  const key = await watchlistsApi.createWatchlist({ name: 'Oil', payload: ['A'] });

  dispatch(fetchWatchlists());
  await until(() => actions.some(setWatchLists.match));
  expect(getTold()).toEqual({ [key]: { A: 0 } });

  await change(addSymbolsToWatchlists({ watchlists: [key], symbols: [{ Symbol: 'B' }] }));
  expect(getTold()).toEqual({ [key]: { B: 0, A: 1 } });

  await change(createWatchlist({ name: 'Gas', symbols: [{ Symbol: 'C' }] }));
  const saved = getTold();
  expect(Object.values(saved ?? {})).toContainEqual({ C: 0 });

  await service.setAnswers([{ path: 'configurations', status: 400 }]);
  const refused = change(
    setSymbolsToWatchlist({ watchlistKey: key, symbols: [{ Symbol: 'A' }], type: 'remove' }),
  );
  expect(getTold()?.[key]).toEqual({ B: 0 });
  await refused;
  expect(getTold()).toEqual(saved);
});

test('the watch learns what becomes of the bookmarks', async () => {
  const { dispatch, getState, change } = await start();
  const getTold = () => sendBookmarks.mock.lastCall?.[0];
  const item = { Id: 'article-1', Headline: 'Crude rises', UpdatedDate: '2026-01-05T10:00:00Z' };

  dispatch(fetchBookmarks());
  await until(() => getState().bookmarks.record);
  expect(getTold()?.object).toBe(getState().bookmarks.record);

  await change(createBookmarkList({ name: 'Oil', item }));
  expect(JSON.stringify(getTold()?.object)).toContain(item.Id);
  await change(createBookmarkList({ name: 'Gas' }));
  expect(getTold()?.lastCategory).toBe('Gas');

  // The article is in the list already: nothing is written, only the last used list changes.
  await change(addToBookmarkList({ article: item, bookmarkList: { id: 'Oil' } }));
  expect(getTold()?.lastCategory).toBe('Oil');

  await change(deleteList({ key: 'Oil' }));
  expect(JSON.stringify(getTold())).not.toContain('Oil');
});
