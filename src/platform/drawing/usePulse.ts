import { type Ref, useRef, useState } from 'react';
import { Animated, type View } from 'react-native';

import { useNativeDriver } from './animation';

export type PulseCurve = {
  duration: number;
  easing: (time: number) => number;
  /** The point of the animation at which the view is most visible, and its opacity there. */
  peak: number;
  strength: number;
};

/** `ref` and `opacity` belong on an `Animated.View`. A running pulse is not started again. */
export type Pulse = {
  ref?: Ref<View>;
  opacity: number | Animated.AnimatedInterpolation<number>;
  play: () => void;
};

/** Fades a view in and out again, outside the app's JavaScript thread. */
export function usePulse({ duration, easing, peak, strength }: PulseCurve): Pulse {
  const [value] = useState(() => new Animated.Value(0));
  const isRunning = useRef(false);

  return {
    opacity: value.interpolate({
      inputRange: [0, peak, 1],
      outputRange: [0, strength, 0],
      extrapolate: 'clamp',
    }),
    play() {
      if (isRunning.current) return;
      isRunning.current = true;
      Animated.timing(value, { toValue: 1, duration, easing, useNativeDriver }).start(() => {
        value.setValue(0);
        isRunning.current = false;
      });
    },
  };
}
