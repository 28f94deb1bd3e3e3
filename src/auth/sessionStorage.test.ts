import { configService } from '@/config/configService';
import { isLoggedIn, isSessionExpire } from '@/store/user/selectors';
import { switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { createSessionStorage } from './sessionStorage';

const now = 1_700_000_000_000;
const halfAnHour = 30 * 60 * 1000;

const isTracked = jest.spyOn(configService.envParams, 'isSessionTrackEnabled');
beforeEach(() => {
  isTracked.mockReturnValue(true);
  jest.spyOn(Date, 'now').mockReturnValue(now);
});

test.each([
  ['a cold start', undefined, true],
  ['half an hour away', now - halfAnHour, false],
  ['a millisecond longer', now - halfAnHour - 1, true],
])('after %s the session of a user is over: %#', (_name, lastActivity, isOver) => {
  const { store } = createTestStore();
  const session = createSessionStorage(lastActivity);
  expect(session.isExpired()).toBe(false);

  // Users who work offline have a session, too.
  store.dispatch(switchToOffline());
  expect(session.isExpired()).toBe(isOver);
  session.saveLastActivityTimestamp();
  expect(session.isExpired()).toBe(false);
});

test('the debug menu can shorten a session while the app runs', () => {
  createTestStore().store.dispatch(switchToOffline());
  const session = createSessionStorage(now - 60_001);
  expect(session.isExpired()).toBe(false);
  jest.spyOn(configService, 'getCustomValue').mockReturnValue(60_000);
  expect(session.isExpired()).toBe(true);
});

test.each([true, false])(
  'a session that has ended signs the user out if it is tracked: %s',
  (on) => {
    isTracked.mockReturnValue(on);
    const { store } = createTestStore();
    store.dispatch(switchToOffline());
    const session = createSessionStorage();
    expect(session.isExpired()).toBe(on);
    session.clearSession();
    expect(isLoggedIn(store.getState())).toBe(!on);
    expect(isSessionExpire(store.getState())).toBe(on);
  },
);
