import type { ChartingInit } from '@/features/charts/chartingPageTypes';
import { MINUTE } from '@/utils/durations';

import { keepFresh } from './keepFresh';

test('a chart is read again at each return, but after a glance elsewhere only if it has failed', () => {
  jest.useFakeTimers();
  const readAgain = jest.fn();
  const isWhole = jest.fn(() => true);
  const init = { isSeen: true, updateFrequency: MINUTE } as ChartingInit;
  const setIsSeen = keepFresh(jest.fn(), readAgain, isWhole, init);
  const lookAside = (time: number) => {
    setIsSeen(false);
    jest.advanceTimersByTime(time);
    setIsSeen(true);
    return readAgain.mock.calls.length;
  };
  expect([lookAside(2000), lookAside(10_000)]).toEqual([0, 1]);
  isWhole.mockReturnValue(false);
  expect(lookAside(2000)).toBe(2);
  jest.useRealTimers();
});
