import type { View } from 'react-native';

/**
 * Keeps a browser from scrolling or zooming while something is dragged; phones do so by themselves.
 */
export const holdTouches =
  (_view: View | null, _isDragging: () => boolean): (() => void) =>
  () => {};
