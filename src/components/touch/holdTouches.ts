import type { View } from 'react-native';

/** Has a browser leave touches to the app while it drags something; phones do so by themselves. */
export const holdTouches =
  (_view: View | null, _isDragging: () => boolean): (() => void) =>
  () => {};
