import { configureStore, type Middleware, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';

import { fetchFavoriteReportsUpdate } from '@/features/bookmarks/reports/favorites/slice';
import { fetchUserProfilePreferences } from '@/features/profile/slice';
import { eventBus } from '@/hub/eventBus';
import { MENU_ROUTES } from '@/hub/names';
import { fetchMenu } from '@/store/menu/slice';
import { toggleAppState } from '@/store/settings/slice';
import { login, logout } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';

import { coreReducers } from '../coreReducers';
import { dataSyncSaga } from './dataSyncSaga';
import { featureReducers } from './featureReducers';
import { readySagas } from './featureSagas';

const minute = 60_000;
/** Long enough for a sync, which waits for the end of interactions. */
const moment = 2000;

const token = { access_token: 'token' };
const createSignIn = (pages: string[]) =>
  login({
    user: { email: 'full@example.com', token, pages, internalUser: false, isLMEUser: false },
    method: 'credentials',
    isTablet: false,
  });
const signIn = createSignIn([]);
const comeBack = toggleAppState({ appState: 'active', prevAppState: 'inactive' });
const stay = toggleAppState({ appState: 'active', prevAppState: 'active' });
const leave = toggleAppState({ appState: 'background', prevAppState: 'active' });

type Step = [name: string, action: UnknownAction, minutesAfterTheStart: number, syncs: number];

const withUser: Step[] = [
  ['the report of a start', stay, 0, 1],
  ['a return', comeBack, 1, 0],
  ['a return at exactly five minutes', comeBack, 5, 0],
  ['leaving', leave, 5.5, 0],
  ['a return after that', comeBack, 6, 1],
  ['another return', comeBack, 7, 0],
];
const withoutUser: Step[] = [
  ['a return while signed out', comeBack, 0, 0],
  ['a sign-in', signIn, 1, 1],
  ['a return, since the sign-in does not count', comeBack, 2, 1],
  ['another return', comeBack, 3, 0],
  ['a second sign-in', signIn, 4, 1],
  ['a sign-out', logout(), 8, 0],
  ['a return after it', comeBack, 9, 0],
];

function createStore(
  onSync: () => void,
  load: { match: (action: unknown) => boolean } = fetchMenu,
) {
  const hearSyncs: Middleware = () => (next) => (action) => {
    if (load.match(action)) onSync();
    return next(action);
  };
  const sagas = createSagaMiddleware();
  const store = configureStore({
    reducer: { ...coreReducers, ...featureReducers },
    middleware: (getDefaultMiddleware) => getDefaultMiddleware().concat(hearSyncs, sagas),
  });
  return { store, sagas };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['a signed-in user', signIn, withUser],
  ['nobody signed in', logout(), withoutUser],
])('data is synced in time after a start with %s', async (_name, firstAction, steps) => {
  let syncs = 0;
  const { store, sagas } = createStore(() => (syncs += 1));
  store.dispatch(firstAction);
  const start = Date.now();
  sagas.run(dataSyncSaga);

  const seen = [];
  for (const [name, action, minutes] of steps) {
    await jest.advanceTimersByTimeAsync(start + minutes * minute - Date.now());
    store.dispatch(action);
    await jest.advanceTimersByTimeAsync(moment);
    seen.push([name, syncs]);
    syncs = 0;
  }
  expect(seen).toEqual(steps.map(([name, , , expected]) => [name, expected]));
});

test('whoever stays or returns gets what another device may have changed, as his formats', async () => {
  const onRead = jest.fn();
  const { store, sagas } = createStore(onRead, fetchUserProfilePreferences);
  store.dispatch(signIn);
  sagas.run(dataSyncSaga);
  const wait = async (time: number) => {
    onRead.mockClear();
    await jest.advanceTimersByTimeAsync(time);
    return onRead.mock.calls.length;
  };
  expect(await wait(4 * minute)).toBe(0);
  expect(await wait(12 * minute)).toBe(3);
  store.dispatch(leave);
  expect(await wait(20 * minute)).toBe(0);
  store.dispatch(comeBack);
  expect(await wait(moment)).toBe(1);
  expect(await wait(5 * minute)).toBe(1);
});

test('a stay does not begin the download of saved reports anew, but a return does', async () => {
  const onUpdate = jest.fn();
  const { store, sagas } = createStore(onUpdate, fetchFavoriteReportsUpdate);
  store.dispatch(signIn);
  sagas.run(dataSyncSaga);
  await jest.advanceTimersByTimeAsync(16 * minute);
  expect(onUpdate).toHaveBeenCalledTimes(1);
  store.dispatch(leave);
  await jest.advanceTimersByTimeAsync(6 * minute);
  store.dispatch(comeBack);
  await jest.advanceTimersByTimeAsync(moment);
  expect(onUpdate).toHaveBeenCalledTimes(2);
});

const openMenu = () =>
  eventBus.emitNavStateChange({
    navigatorName: 'global',
    nextRoute: { key: 'menu', name: MENU_ROUTES.Main },
  });

test.each([
  ['waits for the first cards', () => {}, 0],
  ['comes at once for a reader who opens the menu', openMenu, 1],
])('the sync of a sign-in %s, and ends with the sign-in', async (_name, act, expected) => {
  const onSync = jest.fn();
  const { store, sagas } = createStore(onSync);
  for (const saga of readySagas) sagas.run(saga);

  store.dispatch(createSignIn([UserPages.news]));
  act();
  await jest.advanceTimersByTimeAsync(moment);
  expect(onSync).toHaveBeenCalledTimes(expected);
  store.dispatch(logout());
  await jest.advanceTimersByTimeAsync(minute);
  expect(onSync).toHaveBeenCalledTimes(expected);
});
