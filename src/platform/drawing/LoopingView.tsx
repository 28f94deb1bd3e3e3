import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

import { useNativeDriver } from './animation';
import { FAINT, LOOP_MS, type Motion } from './loops';

export type LoopingViewProps = ViewProps & { motion: Motion };

/** Rotates or pulses while it is shown, without slowing down the load that it stands for. */
export function LoopingView({ motion, style, ...rest }: LoopingViewProps) {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: LOOP_MS[motion],
        easing: Easing.linear,
        useNativeDriver,
        isInteraction: false,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [motion, progress]);

  const rotate = progress.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  const opacity = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, FAINT, 1] });
  const moved = motion === 'turn' ? { transform: [{ rotate }] } : { opacity };
  return <Animated.View {...rest} style={[style, moved]} />;
}
