import type { GestureResponderEvent } from 'react-native';

import { isDoublePress } from './doublePress';
import { setPressed } from './pressed';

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

const noteTouches = ({ nativeEvent: { touches } }: GestureResponderEvent) =>
  setPressed(touches.length > 0);

/** Props for the root of the app, which ignores such presses, and notes when fingers are down. */
export const pressGuard = {
  onStartShouldSetResponderCapture: isStray,
  onTouchStart: noteTouches,
  onTouchEnd: noteTouches,
  onTouchCancel: noteTouches,
};
