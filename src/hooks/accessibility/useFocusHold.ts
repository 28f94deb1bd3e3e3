import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { createFocusHold } from '@/platform/accessibility/dialogFocus';

import { useIsSetAside } from '../context/useIsSetAside';

/**
 * Keeps the keyboard inside a dialog or sheet while it is open, and gives it back afterwards. The
 * result is the `ref` of its outermost view.
 */
export function useFocusHold(isOpen: boolean) {
  const root = useRef<View>(null);
  const [hold] = useState(createFocusHold);
  const isSetAside = useIsSetAside();
  const isInFront = isOpen && !isSetAside;

  useEffect(() => {
    if (!isInFront) return;
    hold(root.current);
    return () => hold(null);
  }, [hold, isInFront]);

  return root;
}
