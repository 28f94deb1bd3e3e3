import { REHYDRATE } from 'redux-persist';

import { preparePushes, setPushUser } from '@/platform/push/pushService';
import { login } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { pushNotificationMiddleware } from './pushNotificationMiddleware';

// Both need a device, which a test does not have.
jest.mock('@/platform/push/pushService', () => ({
  preparePushes: jest.fn().mockResolvedValue(undefined),
  setPushUser: jest.fn().mockRejectedValue(new Error('Out of reach')),
}));

test('the push service knows a user by one name, however the address is written', () => {
  const { store } = createTestStore({ middlewares: [pushNotificationMiddleware] });
  const signIn = (email: string) => {
    const user = { email, token: { access_token: 't' }, internalUser: false, isLMEUser: false };
    store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  };
  store.dispatch({ type: REHYDRATE, payload: { user: {} } });
  signIn('Full@Example.com');
  signIn('full@example.com');

  // The MD5 digest of "full@example.com".
  const name = '4ea159b946b5aad8a8d51dea40de9273';
  expect(jest.mocked(setPushUser).mock.calls).toEqual([[null], [name], [name]]);
  expect(preparePushes).toHaveBeenCalledTimes(1);
});
