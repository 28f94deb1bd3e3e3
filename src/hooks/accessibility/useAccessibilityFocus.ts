import { type RefObject, useRef, useState } from 'react';

import { type FocusTarget, focusScreenReader } from '@/platform/accessibility/screenReader';

const FOCUS_DELAY = 200;

/** A reference to attach to a view, and a function that moves the screen reader there. */
export function useAccessibilityFocus<Target extends FocusTarget = FocusTarget>(): [
  RefObject<Target | null>,
  () => void,
] {
  const ref = useRef<Target>(null);
  const [focus] = useState(() => () => {
    const target = ref.current;
    if (target) setTimeout(() => focusScreenReader(target), FOCUS_DELAY);
  });
  return [ref, focus];
}
