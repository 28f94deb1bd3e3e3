import type { GestureResponderEvent } from 'react-native';

/** Two presses within these limits are one double press. */
const MOST_TIME = 400;
const MOST_DISTANCE = 24;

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
    press.timestamp - first.timestamp < MOST_TIME &&
    Math.hypot(press.pageX - first.pageX, press.pageY - first.pageY) < MOST_DISTANCE
  );
}

/** Props for the root of the app, which catches such presses and ignores them. */
export const pressGuard = { onStartShouldSetResponderCapture: isStray };
