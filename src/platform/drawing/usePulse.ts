import { type Ref, useRef, useState } from 'react';
import { Animated, type View } from 'react-native';

import { useNativeDriver } from './animation';

export type PulseCurve = {
  duration: number;
  easing: (time: number) => number;
  /** The share of the eased way at which the view shows most, and its opacity there. */
  peak: number;
  strength: number;
};

/** `ref` and `opacity` go to an `Animated.View`. A pulse under way is not started anew. */
export type Pulse = {
  ref?: Ref<View>;
  opacity: number | Animated.AnimatedInterpolation<number>;
  play: () => void;
};

/** Fades a view in and out again, beside the app's code. */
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
