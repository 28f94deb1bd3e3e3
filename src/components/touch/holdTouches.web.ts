import type { View } from 'react-native';

/**
 * Keeps a browser from scrolling or zooming while something is dragged; phones do so by themselves.
 */
export function holdTouches(view: View | null, isDragging: () => boolean): () => void {
  // On the web a view is its element.
  if (!(view instanceof HTMLElement)) return () => {};
  const hold = (event: TouchEvent) => {
    if (isDragging() && event.cancelable) event.preventDefault();
  };
  view.addEventListener('touchmove', hold, { passive: false });
  return () => view.removeEventListener('touchmove', hold);
}
