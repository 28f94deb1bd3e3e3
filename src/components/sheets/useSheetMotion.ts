import type { Ref } from 'react';
import { Animated, Easing, type View } from 'react-native';
import type { PanGestureHandlerGestureEvent } from 'react-native-gesture-handler';

import { useRefDirect } from '@/hooks/useRefDirect';

import { MAX_LIFT } from './bottomSheetStyles';

export type SheetMotionOptions = {
  axis: 'vertical' | 'horizontal';
  startsVisible: boolean;
  /** The offset at which the sheet is completely off the screen. */
  hiddenOffset: number;
};

export type SheetMotion = {
  panelRef?: Ref<View>;
  panelStyle?: object;
  scrimRef?: Ref<View>;
  scrimStyle?: object;
  onDrag: (event: PanGestureHandlerGestureEvent) => void;
  /** Resolves to false when a newer move has interrupted this one. */
  moveTo: (offset: number) => Promise<boolean>;
};

/** Moves a sheet between its resting place and the edge of the screen, and with the finger. */
export function useSheetMotion({
  axis,
  startsVisible,
  hiddenOffset,
}: SheetMotionOptions): SheetMotion {
  const offset = useRefDirect(new Animated.Value(startsVisible ? 0 : hiddenOffset));

  const travel = offset.interpolate({
    inputRange: [-MAX_LIFT, hiddenOffset],
    outputRange: [-MAX_LIFT, hiddenOffset],
    extrapolateLeft: 'clamp',
  });
  const opacity = offset.interpolate({
    inputRange: [0, hiddenOffset],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });

  return {
    panelStyle: {
      transform: [axis === 'vertical' ? { translateY: travel } : { translateX: travel }],
    },
    scrimStyle: { opacity },
    onDrag: Animated.event([{ nativeEvent: { translationY: offset } }], { useNativeDriver: true }),
    moveTo: (toValue) =>
      new Promise((resolve) => {
        Animated.timing(offset, {
          toValue,
          duration: 300,
          easing: Easing.elastic(0.85),
          useNativeDriver: true,
        }).start(({ finished }) => resolve(finished));
      }),
  };
}
