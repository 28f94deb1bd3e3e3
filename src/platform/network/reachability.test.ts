import { setUpTestService } from '@/testing/setUpTestService';
import { until } from '@/testing/waits';

import { addReachabilityListener, forceNetworkCheck } from './reachability';

type State = { isConnected: boolean; isInternetReachable: boolean };

/** An Android phone in a network from which Google cannot be reached. */
const mockPhone = {
  state: { isConnected: true, isInternetReachable: false },
  listeners: new Set<(state: State) => void>(),
};
jest.mock('@react-native-community/netinfo', () => ({
  configure() {},
  fetch: async () => mockPhone.state,
  async refresh() {
    for (const listener of mockPhone.listeners) listener(mockPhone.state);
    return mockPhone.state;
  },
  addEventListener(listener: (state: State) => void) {
    listener(mockPhone.state);
    mockPhone.listeners.add(listener);
    return () => mockPhone.listeners.delete(listener);
  },
}));

setUpTestService();

test('the service tells whether there is a connection, and is asked until it answers', async () => {
  const told: boolean[] = [];
  const stop = addReachabilityListener(({ isReachable }) => told.push(isReachable));
  expect(await forceNetworkCheck()).toBe(true);

  const { EXPO_PUBLIC_SERVICE_PORT: port } = process.env;
  process.env.EXPO_PUBLIC_SERVICE_PORT = '1';
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  expect(await forceNetworkCheck()).toBe(false);
  process.env.EXPO_PUBLIC_SERVICE_PORT = port;
  jest.advanceTimersByTime(10_000);
  jest.useRealTimers();
  await until(() => told.at(-1));
  expect(told).toEqual([true, true, false, true]);
  stop();
});
