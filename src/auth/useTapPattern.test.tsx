import { renderHook } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { State, type TapGestureHandlerStateChangeEvent } from 'react-native-gesture-handler';

import { useTapPattern } from './useTapPattern';

const { width, height } = Dimensions.get('window');

function countMatches(taps: string) {
  const onMatch = jest.fn();
  const { result, rerender } = renderHook(() => useTapPattern(onMatch));
  for (const tap of taps) {
    const place = {
      absoluteX: tap.toLowerCase() === 'l' ? width / 4 : (width * 3) / 4,
      absoluteY: tap === tap.toUpperCase() ? (height * 3) / 4 : height / 4,
    };
    for (const state of [State.BEGAN, State.END]) {
      const event = { nativeEvent: { ...place, state } };
      result.current(event as TapGestureHandlerStateChangeEvent);
    }
    rerender(null);
  }
  return onMatch.mock.calls.length;
}

// Small letters stand for the upper half of the window, capitals for the lower one.
test.each([
  ['lrlrl', 1],
  ['lrlrllrlrl', 2],
  ['lllrlrl', 1],
  ['lrlr', 0],
  ['lrlrL', 0],
  ['rlrlr', 0],
])('the taps "%s" match %i times', (taps, count) => {
  expect(countMatches(taps)).toBe(count);
});
