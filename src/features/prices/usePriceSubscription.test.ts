import { renderHook } from '@testing-library/react-native';

import { createSocketClient } from '@/services/realtime/createSocketClient';

import { usePriceSubscription } from './usePriceSubscription';

jest.mock('@/services/realtime/createSocketClient', () => ({ createSocketClient: jest.fn() }));
jest.mock('@/platform/device/appLife', () => ({
  getAppState: () => 'active',
  subscribeAppState: () => () => {},
}));

const onMissed = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(createSocketClient).mockReturnValue({
    connect: () => () => {},
    multipleConnection: () => () => {},
    getChannel: () => null,
    getState: () => 0,
    getError: () => null,
  });
});
afterEach(() => jest.useRealTimers());

type Props = { symbols: string[]; isReading: boolean };

const start = (symbols: string[]) =>
  renderHook((props: Props) => usePriceSubscription({ ...props, onMissed }), {
    initialProps: { symbols, isReading: true },
  });

const getClient = () => jest.mocked(createSocketClient).mock.lastCall?.[0];

test.each([
  ['at once', 100, false],
  ['late, and may show older prices', 3000, true],
])('the first rows of a list come %s', (_, time, isContinued) => {
  const { rerender } = start([]);
  jest.advanceTimersByTime(time);
  rerender({ symbols: ['PCA123'], isReading: false });
  expect(getClient()).toMatchObject({ isContinued });
});

test('what was missed while a list was loading is read once the answer has come', () => {
  const { rerender } = start(['PCA123']);
  getClient()?.onMissed?.();
  expect(onMissed).not.toHaveBeenCalled();
  rerender({ symbols: ['PCA123'], isReading: false });
  expect(onMissed).toHaveBeenCalledTimes(1);
  rerender({ symbols: ['PCA123'], isReading: true });
  rerender({ symbols: ['PCA123'], isReading: false });
  expect(onMissed).toHaveBeenCalledTimes(1);
});
