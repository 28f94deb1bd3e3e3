import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useRefDirect } from '@/hooks/useRefDirect';
import { useNativeDriver } from '@/platform/animation';

const DURATION = 300;

/**
 * Slides a sheet in and out. The offset is its distance from its resting place; while the sheet is
 * on its way in, its content waits for the second frame.
 */
export function useSheetSlide(visible: boolean, hiddenOffset: number) {
  const offset = useRefDirect(new Animated.Value(visible ? 0 : hiddenOffset));
  const [isDrawn, setIsDrawn] = useState(visible);
  const [hasContent, setHasContent] = useState(visible);
  const [wasVisible, setWasVisible] = useState(visible);
  const isFirst = useRef(true);

  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setIsDrawn(true);
  }

  /** Settles when the sheet has arrived; a newer slide leaves it open. */
  const slide = (target: 'in' | 'out') =>
    new Promise<void>((resolve) => {
      Animated.timing(offset, {
        toValue: target === 'in' ? 0 : hiddenOffset,
        duration: DURATION,
        easing: Easing.elastic(0.85),
        useNativeDriver,
      }).start(({ finished }) => {
        if (!finished) return;
        if (target === 'out') {
          setIsDrawn(false);
          setHasContent(false);
        }
        resolve();
      });
    });

  const follow = useEffectEvent(() => void slide(visible ? 'in' : 'out'));
  useEffect(() => {
    if (isFirst.current) {
      isFirst.current = false;
      return undefined;
    }
    follow();
    if (!visible) return undefined;
    const frame = requestAnimationFrame(() => setHasContent(true));
    return () => cancelAnimationFrame(frame);
  }, [visible]);

  return { offset, isDrawn, hasContent, slide };
}
