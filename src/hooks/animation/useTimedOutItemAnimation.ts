import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useNativeDriver } from '@/platform/drawing/animation';

import { useRefDirect } from '../useRefDirect';

type TimedOutItemOptions<Item> = {
  /** The item to show; a new one replaces the one on screen. */
  item?: Item | null;
  animDuration?: number;
  hideTimeout?: number;
};

/** Shows one item at a time, animated in, and takes it away by itself. */
export function useTimedOutItemAnimation<Item>({
  item,
  animDuration = 300,
  hideTimeout = 5000,
}: TimedOutItemOptions<Item>) {
  const [activeItem, setActiveItem] = useState<Item | null>(null);
  const [hasArrived, setHasArrived] = useState(false);
  const animation = useRefDirect(new Animated.Value(0));
  const hideTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    // `onEnd` is not called when a newer animation interrupts this one.
    const animateTo = (toValue: number, onEnd?: () => void) =>
      Animated.timing(animation, {
        toValue,
        duration: animDuration,
        easing: Easing.elastic(0.95),
        useNativeDriver,
      }).start(({ finished }) => {
        if (finished) onEnd?.();
      });

    const stopTimer = () => {
      clearTimeout(hideTimer.current);
      hideTimer.current = undefined;
    };
    const hide = (onHidden?: () => void) => {
      stopTimer();
      setHasArrived(false);
      animateTo(0, () => {
        setActiveItem(null);
        onHidden?.();
      });
    };
    const show = (next: Item) => {
      setActiveItem(next);
      stopTimer();
      hideTimer.current = setTimeout(hide, hideTimeout);
      animateTo(1, () => setHasArrived(true));
    };

    if (!item) {
      hide();
      return;
    }
    const frame = requestAnimationFrame(() => {
      if (hideTimer.current === undefined) show(item);
      else hide(() => show(item));
    });
    return () => cancelAnimationFrame(frame);
  }, [item, animDuration, hideTimeout, animation]);

  useEffect(() => () => clearTimeout(hideTimer.current), []);

  return { activeItem, animation, hasArrived };
}
