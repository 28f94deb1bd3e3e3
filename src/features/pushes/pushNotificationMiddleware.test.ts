import { REHYDRATE } from 'redux-persist';

import { preparePushes, setPushUser } from '@/platform/push/pushService';
import { isLoggedIn, userData } from '@/store/user/selectors';
import { login, logout, logoutStart } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { pushNotificationMiddleware } from './pushNotificationMiddleware';

// Both need a device, which a test does not have.
jest.mock('@/platform/push/pushService', () => ({
  preparePushes: jest.fn().mockResolvedValue(undefined),
  setPushUser: jest.fn().mockRejectedValue(new Error('Out of reach')),
}));

// The MD5 digest of "full@example.com".
const name = '4ea159b946b5aad8a8d51dea40de9273';

function start(user: object = {}) {
  const { store } = createTestStore({ middlewares: [pushNotificationMiddleware] });
  store.dispatch({ type: REHYDRATE, payload: { user } });
  return store;
}

const signIn = (email: string) =>
  login({
    user: { email, token: { access_token: 't' }, internalUser: false, isLMEUser: false },
    method: 'credentials',
    isTablet: false,
  });

async function getNamed() {
  await new Promise(setImmediate);
  return jest.mocked(setPushUser).mock.calls.map(([user]) => user);
}

beforeEach(() => jest.clearAllMocks());

test('the push service knows a user by one name, however the address is written', async () => {
  const store = start();
  store.dispatch(signIn('Full@Example.com'));
  store.dispatch(signIn('full@example.com'));
  expect(await getNamed()).toEqual([null, name, name]);
  expect(preparePushes).toHaveBeenCalledTimes(1);
});

test.each([
  ['the user has chosen', logoutStart({ isChosen: true }), null],
  ['another device has caused', logoutStart(), name],
  ['followed a time-out', logout({ isSessionExpire: true }), name],
])('after a sign-out that %s, and a restart, pushes go to the right user', async (_, end, user) => {
  const store = start();
  store.dispatch(signIn('full@example.com'));
  store.dispatch(end);
  expect((await getNamed()).at(-1)).toBe(user);

  const next = start(userData(store.getState()));
  expect((await getNamed()).at(-1)).toBe(user);
  next.dispatch(signIn('full@example.com'));
  expect((await getNamed()).at(-1)).toBe(name);
});

test('a chosen sign-out is complete after a restart, even if the app was closed in it', () => {
  const store = start();
  store.dispatch(signIn('full@example.com'));
  store.dispatch(logoutStart({ isChosen: true }));
  expect(isLoggedIn(start(userData(store.getState())).getState())).toBe(false);
});
