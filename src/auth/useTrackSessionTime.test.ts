import { renderHook } from '@testing-library/react-native';

import { configService } from '@/config/configService';
import type { AppLifeState } from '@/platform/device/appLife';
import { isLoggedIn } from '@/store/user/selectors';
import { switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { useTrackSessionTime } from './useTrackSessionTime';

const mockListeners: ((state: AppLifeState, previous: AppLifeState) => void)[] = [];
jest.mock('@/platform/device/appLife', () => ({
  ...jest.requireActual('@/platform/device/appLife'),
  subscribeAppState(listener: (typeof mockListeners)[number]) {
    mockListeners.push(listener);
    return () => {};
  },
}));

const day = 86_400_000;

test('a session ends while the phone has halted the app, which then draws nothing', () => {
  jest.spyOn(configService.envParams, 'isSessionTrackEnabled').mockReturnValue(true);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(day);
  const { store } = createTestStore();
  renderHook(() => useTrackSessionTime(true));
  store.dispatch(switchToOffline());

  const tell = (state: AppLifeState, previous: AppLifeState) =>
    mockListeners.forEach((listener) => listener(state, previous));
  tell('background', 'active');
  tell('active', 'background');
  expect(isLoggedIn(store.getState())).toBe(true);

  tell('background', 'active');
  clock.mockReturnValue(2 * day);
  tell('active', 'background');
  expect(isLoggedIn(store.getState())).toBe(false);
});
