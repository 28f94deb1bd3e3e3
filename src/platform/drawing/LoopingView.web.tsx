import { StyleSheet, View } from 'react-native';

import type { LoopingViewProps } from './LoopingView';
import { FAINT, LOOP_MS, type Motion } from './loops';

/** Turns or pulses for as long as it is shown. The browser moves it, also while the app is busy. */
export function LoopingView({ motion, style, ...rest }: LoopingViewProps) {
  return <View {...rest} style={[style, styles[motion]]} />;
}

const loop = (motion: Motion, keyframes: object): object => ({
  animationKeyframes: [keyframes],
  animationDuration: `${LOOP_MS[motion]}ms`,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
});

const styles = StyleSheet.create({
  turn: loop('turn', {
    '0%': { transform: 'rotate(0deg)' },
    '100%': { transform: 'rotate(360deg)' },
  }),
  pulse: loop('pulse', { '50%': { opacity: FAINT } }),
});
