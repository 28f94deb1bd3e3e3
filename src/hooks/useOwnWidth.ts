import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

const unseen = { opacity: 0 };

/**
 * For a view whose content depends on the width that it gets. Until that is known it counts as
 * endless, and `style` keeps what would be squeezed out of sight.
 */
export function useOwnWidth() {
  const [width, setWidth] = useState<number>();
  return {
    width: width ?? Infinity,
    style: width === undefined && unseen,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
  };
}
