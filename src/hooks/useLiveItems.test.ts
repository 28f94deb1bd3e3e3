import { act, renderHook } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';

import type { AppLifeState } from '@/platform/device/appLife';
import { createSocketClient } from '@/services/realtime/createSocketClient';
import { DataType } from '@/services/realtime/dataType';

import { useLiveItems } from './useLiveItems';

jest.mock('@/services/realtime/createSocketClient', () => ({ createSocketClient: jest.fn() }));

const mockApp: { state: AppLifeState; tell?: () => void } = { state: 'active' };
jest.mock('@/platform/device/appLife', () => ({
  getAppState: () => mockApp.state,
  subscribeAppState(listener: () => void) {
    mockApp.tell = listener;
    return () => {};
  },
}));

const turnTo = (state: AppLifeState) =>
  act(() => {
    mockApp.state = state;
    mockApp.tell?.();
  });

const connect = jest.fn();
const disconnect = jest.fn();
const onMissed = jest.fn();
let reopen: (() => void) | undefined;

beforeEach(() => {
  jest.clearAllMocks();
  connect.mockReturnValue(disconnect);
  jest.mocked(createSocketClient).mockImplementation((options) => {
    reopen = options.onMissed;
    return {
      connect,
      multipleConnection: connect,
      getChannel: () => null,
      getState: () => 0,
      getError: () => null,
    };
  });
});

const start = () =>
  renderHook(
    ({ isOn, symbols }: { isOn: boolean; symbols: string[] }) =>
      useLiveItems({ dataType: DataType.Pricing, subscription: { symbols }, isOn, onMissed }),
    { initialProps: { isOn: true, symbols: ['A'] } },
  );

test('a list reads again after each return to the app and each interruption', () => {
  const { rerender } = start();
  rerender({ isOn: true, symbols: ['A'] });
  expect(connect.mock.calls).toEqual([[{ symbols: ['A'] }]]);
  expect(onMissed).not.toHaveBeenCalled();

  for (const count of [1, 2]) {
    turnTo('background');
    expect(disconnect).toHaveBeenCalledTimes(count);
    turnTo('active');
    expect(onMissed).toHaveBeenCalledTimes(count);
  }
  reopen?.();
  expect(onMissed).toHaveBeenCalledTimes(3);
});

test('only a socket that takes over from another may have missed something', () => {
  const { rerender } = start();
  rerender({ isOn: true, symbols: ['A', 'B'] });
  rerender({ isOn: false, symbols: ['A', 'B'] });
  rerender({ isOn: true, symbols: ['A', 'B'] });
  expect(jest.mocked(createSocketClient).mock.calls).toMatchObject([
    [{ isContinued: false }],
    [{ isContinued: true }],
    [{ isContinued: false }],
  ]);
});

test('a list that is not wanted has no socket and reads nothing', () => {
  const { rerender } = start();
  rerender({ isOn: false, symbols: ['A'] });
  expect(disconnect).toHaveBeenCalled();
  turnTo('background');
  turnTo('active');
  expect(onMissed).not.toHaveBeenCalled();
  expect(connect).toHaveBeenCalledTimes(1);
});

test('who leaves the app while a list is drawn for the first time finds what was missed', () => {
  renderHook(() => {
    useLayoutEffect(() => {
      mockApp.state = 'background';
    }, []);
    useLiveItems({ dataType: DataType.Articles, onMissed });
  });
  turnTo('active');
  expect(onMissed).toHaveBeenCalledTimes(1);
});
