import type { GestureResponderEvent } from 'react-native';

import { isDoublePress } from './doublePress';

let last: GestureResponderEvent['nativeEvent'] | undefined;

/**
 * Whether a press is the second one of a double press, but would hit something else than the first,
 * because the screen has changed in between.
 */
function isStray({ nativeEvent: press }: GestureResponderEvent) {
  const first = last;
  last = press;
  return (
    first !== undefined &&
    press.touches.length < 2 &&
    press.target !== first.target &&
    isDoublePress(first, press)
  );
}

/** Props for the root of the app, which catches such presses and ignores them. */
export const pressGuard = { onStartShouldSetResponderCapture: isStray };
