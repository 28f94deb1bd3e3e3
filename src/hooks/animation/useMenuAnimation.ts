import { useState } from 'react';
import { Animated } from 'react-native';

import { useRefDirect } from '@/hooks/useRefDirect';
import { useNativeDriver } from '@/platform/drawing/animation';

type MenuAnimationOptions = {
  /** Milliseconds. */
  animDuration?: number;
  /** Offsets of the menu in sight and out of it. */
  animRange?: readonly [shown: number, hidden: number];
  /** Whether the menu starts in sight. */
  defaultMenuState?: boolean;
};

/** Slides a menu at the bottom out of the way and back. */
export function useMenuAnimation({
  animDuration = 0,
  animRange: [shown, hidden] = [0, 0],
  defaultMenuState = true,
}: MenuAnimationOptions = {}) {
  const animated = useRefDirect(new Animated.Value(defaultMenuState ? shown : hidden));
  const [isMenuVisibile, setMenuVisible] = useState(defaultMenuState);

  const slideTo = (toValue: number) =>
    Animated.timing(animated, { toValue, duration: animDuration, useNativeDriver }).start();

  return {
    animated,
    isMenuVisibile,
    showBtmMenu() {
      slideTo(shown);
      setMenuVisible(true);
    },
    hideBtmMenu() {
      slideTo(hidden);
      // The menu starts to slide before the screen is drawn again.
      setTimeout(() => setMenuVisible(false), 0);
    },
  };
}
