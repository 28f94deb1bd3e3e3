import type { GestureResponderEvent } from 'react-native';

/** Two presses within these limits are one double press. */
const MOST_TIME = 400;
const MOST_DISTANCE = 24;

let last: GestureResponderEvent['nativeEvent'] | undefined;

/**
 * Whether a press is the second half of a double press that would press something else than the
 * first half did: what has come into its place meanwhile.
 */
function isStray({ nativeEvent: press }: GestureResponderEvent) {
  const first = last;
  last = press;
  return (
    first !== undefined &&
    press.touches.length < 2 &&
    press.target !== first.target &&
    press.timestamp - first.timestamp < MOST_TIME &&
    Math.hypot(press.pageX - first.pageX, press.pageY - first.pageY) < MOST_DISTANCE
  );
}

/** Props for the root of the app, which takes such presses for itself and does nothing. */
export const pressGuard = { onStartShouldSetResponderCapture: isStray };
