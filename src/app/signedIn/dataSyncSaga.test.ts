import { configureStore, type Middleware, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';

import { fetchMenu } from '@/store/menu/slice';
import { toggleAppState } from '@/store/settings/slice';
import { login, logout } from '@/store/user/slice';

import { coreReducers } from '../rootReducer';
import { dataSyncSaga } from './dataSyncSaga';
import { featureReducers } from './featureReducers';

const minute = 60_000;
/** Enough for a sync to wait for the end of interactions. */
const moment = 2000;

const token = { access_token: 'token' };
const signIn = login({
  user: { email: 'full@example.com', token, internalUser: false, isLMEUser: false },
  method: 'credentials',
  isTablet: false,
});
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

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['a signed-in user', signIn, withUser],
  ['nobody signed in', logout(), withoutUser],
])('data is synced in time after a start with %s', async (_name, firstAction, steps) => {
  let syncs = 0;
  const countSyncs: Middleware = () => (next) => (action) => {
    if (fetchMenu.match(action)) syncs += 1;
    return next(action);
  };
  const sagas = createSagaMiddleware();
  const store = configureStore({
    reducer: { ...coreReducers, ...featureReducers },
    middleware: (getDefaultMiddleware) => getDefaultMiddleware().concat(countSyncs, sagas),
  });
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
