import { renderHook } from '@testing-library/react-native';

import type { NextOffset } from '@/hooks/header/collapsingHeader';

import { useScrollingBars } from './useScrollingHeader';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const [height, end] = [1600, 800];

test.each([
  ['the way down was reported at once', [700, 400]],
  ['it led to the end of the list at once', [10, 20, end, 500]],
])('the bars come back with the first way up, though %s', (_, places) => {
  let travel = 0;
  const move = (next: NextOffset) => {
    travel = typeof next === 'function' ? next(travel) : next;
  };
  const { result } = renderHook(() => useScrollingBars(move, move));
  for (const y of places) {
    const nativeEvent = {
      contentOffset: { x: 0, y },
      contentSize: { width: 390, height },
    };
    result.current({ nativeEvent }, y === end);
  }
  expect(travel).toBe(0);
});
