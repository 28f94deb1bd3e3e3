import { act, renderHook } from '@testing-library/react-native';

import type { AppLifeState } from '@/platform/device/appLife';
import { getDistanceFromNow } from '@/utils/dates';
import { HOUR, MINUTE } from '@/utils/durations';

import { useClock, useNow } from './useNow';

const mockApp = { state: 'active', tell: () => {} };
jest.mock('@/platform/device/appLife', () => ({
  getAppState: () => mockApp.state,
  subscribeAppState: (listener: () => void) => {
    mockApp.tell = listener;
    return () => {};
  },
}));

const evening = new Date(2026, 11, 28, 23, 58, 20).getTime();

beforeEach(() => jest.useFakeTimers({ now: evening }));
afterEach(() => jest.useRealTimers());

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
const changeTo = (state: AppLifeState) =>
  act(() => {
    mockApp.state = state;
    mockApp.tell();
  });

/** Each text that was drawn. */
function drawAge(published: number) {
  const drawn: string[] = [];
  renderHook(() => drawn.push(useClock((now) => getDistanceFromNow(published, now))));
  return drawn;
}

test('what is told from the time is drawn again when it changes, and only then', () => {
  const [fresh, old] = [drawAge(evening), drawAge(evening - 3 * HOUR)];
  for (let minute = 0; minute < 3; minute += 1) pass(MINUTE);
  expect(fresh).toEqual(['a few seconds ago', 'a minute ago', '2 minutes ago', '3 minutes ago']);
  expect(old).toEqual(['3 hours ago']);
});

test('nothing is drawn while the app is away, and all of it on the return', () => {
  const drawn = drawAge(evening);
  changeTo('background');
  pass(25 * MINUTE);
  expect(drawn).toEqual(['a few seconds ago']);
  changeTo('active');
  expect(drawn).toEqual(['a few seconds ago', '25 minutes ago']);
});

test('the minute and the day begin when the clock says so', () => {
  const minute = renderHook(() => useNow('minute')).result;
  const day = renderHook(() => useNow('day')).result;
  expect(new Date(minute.current)).toEqual(new Date(2026, 11, 28, 23, 58));
  expect(new Date(day.current)).toEqual(new Date(2026, 11, 28));
  pass(2 * MINUTE);
  expect(new Date(minute.current)).toEqual(new Date(2026, 11, 29, 0, 0));
  expect(new Date(day.current)).toEqual(new Date(2026, 11, 29));
});
