import { useEffect } from 'react';
import { Animated, Easing } from 'react-native';

import { useNativeDriver } from '@/platform/drawing/animation';

import { useRefDirect } from '../useRefDirect';

const DEFAULT_DURATION = 1000;

/** A style fragment that fades in while the flag is on and out while it is off. */
export function useOpacityAnimation(isShown: boolean, options: { duration?: number } = {}) {
  const opacity = useRefDirect(new Animated.Value(0));
  const duration = options.duration || DEFAULT_DURATION;

  useEffect(() => {
    const animation = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration,
      easing: Easing.elastic(0.85),
      useNativeDriver,
    });
    animation.start();
    return () => animation.stop();
  }, [opacity, isShown, duration]);

  return { opacity };
}
