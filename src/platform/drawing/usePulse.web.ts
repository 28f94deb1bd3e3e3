import { useRef } from 'react';
import type { View } from 'react-native';

import type { Pulse, PulseCurve } from './usePulse';

const STEPS = 60;

const toOpacities = ({ easing, peak, strength }: PulseCurve) =>
  Array.from({ length: STEPS + 1 }, (_, step) => {
    const way = easing(step / STEPS);
    return strength * Math.max(0, Math.min(way / peak, (1 - way) / (1 - peak)));
  });

/**
 * Fades a view in and out again with the browser's own animation, since React would redraw each
 * frame.
 */
export function usePulse(curve: PulseCurve): Pulse {
  const ref = useRef<View>(null);
  const animation = useRef<Animation>(undefined);

  return {
    ref,
    opacity: 0,
    play() {
      const element: unknown = ref.current;
      if (animation.current?.playState === 'running' || !(element instanceof Element)) return;
      animation.current = element.animate({ opacity: toOpacities(curve) }, curve.duration);
    },
  };
}
