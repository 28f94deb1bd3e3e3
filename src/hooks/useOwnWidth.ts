import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

const unseen = { opacity: 0 };

/**
 * For a view whose content depends on its own width. Until the width is known it counts as
 * infinite, and `style` hides what does not fit.
 */
export function useOwnWidth() {
  const [width, setWidth] = useState<number>();
  return {
    width: width ?? Infinity,
    style: width === undefined && unseen,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
  };
}
