import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { type SheetMotionOptions, useSheetMotion } from './useSheetMotion';

/**
 * Slides a sheet in and out when its owner shows and hides it. The content is drawn from the second
 * frame on, so that the slide starts at once.
 */
export function useSheetSlide(
  visible: boolean,
  { axis, hiddenOffset }: Omit<SheetMotionOptions, 'startsVisible'>,
) {
  const motion = useSheetMotion({ axis, hiddenOffset, startsVisible: visible });
  const [isDrawn, setIsDrawn] = useState(visible);
  const [hasContent, setHasContent] = useState(visible);
  const [wasVisible, setWasVisible] = useState(visible);
  const isFirst = useRef(true);

  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setIsDrawn(true);
  }

  /** Settles when the sheet has arrived. If a newer slide begins, the promise stays pending. */
  const slide = (target: 'in' | 'out') =>
    new Promise<void>((resolve) => {
      void motion.moveTo(target === 'in' ? 0 : hiddenOffset).then((hasArrived) => {
        if (!hasArrived) return;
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

  return { motion, isDrawn, hasContent, slide };
}
