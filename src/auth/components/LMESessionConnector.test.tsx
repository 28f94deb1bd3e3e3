import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { createSocketClient } from '@/services/realtime/createSocketClient';
import {
  createLMESessionSuccess,
  validateLMEActiveSessionBeforeWSReconnect,
} from '@/store/user/lmeSessionActions';
import { login } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { LMESessionConnector } from './LMESessionConnector';

jest.mock('@/services/realtime/createSocketClient', () => ({
  SocketState: { OPEN: 1, CLOSED: 3 },
  createSocketClient: jest.fn(),
}));

jest.mock('@/hooks/device/useAppState', () => ({ useAppState: () => ({ appState: 'active' }) }));

const [OPEN, CLOSED] = [1, 3];
const FIVE_MINUTES = 300_000;

let report: (state: number) => void;
const disconnect = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(createSocketClient).mockImplementation(({ checkLMESession }) => {
    report = (state) => act(() => checkLMESession?.(state));
    return {
      connect: () => disconnect,
      multipleConnection: () => disconnect,
      getChannel: () => null,
      getState: () => CLOSED,
      getError: () => null,
    };
  });
});
afterEach(() => jest.useRealTimers());

function start() {
  const { store, actions } = createTestStore();
  const user = { token: { access_token: 'a' }, internalUser: false, isLMEUser: true };
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  store.dispatch(createLMESessionSuccess({ SessionID: 's1' }));
  const view = render(
    <Provider store={store}>
      <LMESessionConnector />
    </Provider>,
  );
  return {
    unmount: view.unmount,
    wait: (duration: number) => act(() => jest.advanceTimersByTime(duration)),
    getChecks: () => actions.filter(validateLMEActiveSessionBeforeWSReconnect.match),
  };
}

test('the session is checked every five minutes for as long as the socket is not open', () => {
  const { wait, getChecks } = start();
  report(OPEN);
  wait(10 * FIVE_MINUTES);
  expect(getChecks()).toEqual([]);

  report(CLOSED);
  // The socket tries to open again and closes each time.
  for (let tries = 0; tries < 10; tries += 1) {
    wait(FIVE_MINUTES / 10 - 1);
    report(CLOSED);
  }
  expect(getChecks()).toEqual([]);
  wait(10);
  expect(getChecks()).toMatchObject([{ payload: { id: 's1' } }]);
  wait(FIVE_MINUTES);
  expect(getChecks()).toHaveLength(2);
});

test('unmounting the connector stops the checks', () => {
  const { unmount, wait, getChecks } = start();
  unmount();
  expect(disconnect).toHaveBeenCalled();
  wait(FIVE_MINUTES);
  expect(getChecks()).toEqual([]);
});
