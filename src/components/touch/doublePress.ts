/** Where in the window something was pressed, and when in milliseconds. */
export type Press = { pageX: number; pageY: number; timestamp: number };

const MOST_TIME = 400;
const MOST_DISTANCE = 24;

/** Whether two presses follow each other so closely that they are one double press. */
export const isDoublePress = (first: Press, second: Press): boolean =>
  second.timestamp - first.timestamp < MOST_TIME &&
  Math.hypot(second.pageX - first.pageX, second.pageY - first.pageY) < MOST_DISTANCE;
