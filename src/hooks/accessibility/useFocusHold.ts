import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { createFocusHold } from '@/platform/accessibility/dialogFocus';

/**
 * Keeps the keyboard inside a dialog or sheet while it is open, and gives it back afterwards. The
 * result is the `ref` of its outermost view.
 */
export function useFocusHold(isOpen: boolean) {
  const root = useRef<View>(null);
  const [hold] = useState(createFocusHold);

  useEffect(() => {
    if (!isOpen) return;
    hold(root.current);
    return () => hold(null);
  }, [hold, isOpen]);

  return root;
}
