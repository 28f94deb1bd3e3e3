import { combineReducers, configureStore, type UnknownAction } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';

import { getCredentials } from '@/auth/credentialStore';
import { configService } from '@/config/configService';
import { createRecord } from '@/features/watchlists/lists';
import { WatchListTabType } from '@/features/watchlists/service';
import { setWatchLists } from '@/features/watchlists/slice';
import { setStore } from '@/hub/appStore';
import { appleConnectivity } from '@/platform/otherApps/companionWatch';
import { fetchMenu } from '@/store/menu/slice';
import { toggleAppState } from '@/store/settings/slice';
import { createLMESessionFail } from '@/store/user/lmeSessionActions';
import { login, logout } from '@/store/user/slice';

import { coreReducers } from '../coreReducers';
import { featureReducers } from './featureReducers';
import { getWatchListSyncData } from './watchSyncData';
import { watchSyncSaga } from './watchSyncSaga';

jest.mock('@/platform/otherApps/companionWatch', () => {
  const send = jest.fn(async () => {});
  return { appleConnectivity: { sendMessage: send, updateApplicationContext: send }, wear: null };
});
jest.mock('@/auth/credentialStore');

const readCredentials = jest.mocked(getCredentials);
const send = jest.mocked(appleConnectivity!.sendMessage);

const signIn = login({
  user: {
    email: 'full@example.com',
    token: { access_token: 'token' },
    internalUser: false,
    isLMEUser: false,
    culture: 'de-DE',
    utcOffset: 1,
    pages: ['tvn__news'],
  },
  method: 'credentials',
  isTablet: false,
});
const leave = toggleAppState({ appState: 'background', prevAppState: 'active' });
const comeBack = toggleAppState({ appState: 'active', prevAppState: 'background' });

/** One word for each message. */
const getKinds = () =>
  send.mock.calls.splice(0).map(([message]) => {
    if ('password' in message) return message.isManual ? 'sign-in' : 'credentials';
    if ('filterData' in message) return 'filters';
    return 'culture' in message ? 'settings' : message;
  });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the watch follows sign-ins, returns, single sessions and sign-outs', async () => {
  readCredentials.mockResolvedValue({ username: 'full@example.com', password: 'tavrin' });
  jest.spyOn(configService, 'getEnv').mockReturnValue(configService.getAllEnvs()[0]!);

  const sagas = createSagaMiddleware();
  const store = configureStore({
    reducer: { ...coreReducers, ...featureReducers },
    middleware: (getDefaultMiddleware) => getDefaultMiddleware().concat(sagas),
  });
  setStore(store);
  sagas.run(watchSyncSaga);
  const dispatch = async (action: UnknownAction, seconds = 0) => {
    await jest.advanceTimersByTimeAsync(seconds * 1000);
    store.dispatch(action);
    await jest.advanceTimersByTimeAsync(0);
    return getKinds();
  };

  expect(await dispatch(comeBack)).toEqual([]);
  expect(await dispatch(signIn)).toEqual(['sign-in', 'filters']);
  expect(readCredentials).toHaveBeenLastCalledWith({ protect: false });
  expect(await dispatch(leave)).toEqual([]);
  expect(await dispatch(comeBack)).toEqual(['credentials', 'filters', 'settings']);
  expect(await dispatch(comeBack, 29)).toEqual(['settings']);
  expect(await dispatch(comeBack, 2)).toEqual(['credentials', 'filters', 'settings']);
  expect(await dispatch(createLMESessionFail({ SessionID: null }))).toEqual([
    { lmeSessionID: 'EMPTY_SESSION_ID' },
  ]);
  expect(await dispatch(fetchMenu({ silent: true }))).toEqual([]);
  expect(await dispatch(logout({ isSessionExpire: true }))).toEqual([
    { isManual: false, is_logged_out: true },
  ]);
  expect(await dispatch(logout())).toEqual([{ isManual: true, is_logged_out: true }]);

  readCredentials.mockRejectedValueOnce(new Error('None are stored'));
  expect(await dispatch(signIn)).toEqual([]);
  expect(await dispatch(signIn)).toEqual(['sign-in', 'filters']);
});

test('the watch shows the lists of the user and not those of the service', () => {
  const own = createRecord({ key: 'own', name: 'Mine', codes: ['PCX', 'ABC'] });
  const type = WatchListTabType.TavrinWatchlist;
  const foreign = createRecord({ key: 'foreign', name: 'Oil', codes: ['PCX'], type });
  const state = combineReducers(featureReducers)(undefined, setWatchLists({ foreign, own }));
  expect(getWatchListSyncData(state)).toEqual({
    watchListOrder: { own: 0 },
    watchListSymbolsSortOrder: { own: { PCX: 0, ABC: 1 } },
  });
});
