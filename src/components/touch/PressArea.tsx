import { type ReactNode, type Ref, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';

import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';

import { TouchSlop } from './TouchSlop';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export type PressAreaProps = Omit<PressableProps, 'style' | 'children'> & {
  ref?: Ref<View>;
  /** May hold animated values. */
  style?: StyleProp<ViewStyle> | Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  children?: ReactNode;
};

/** The touch area behind every pressable text, icon and row: it dims while pressed. */
export function PressArea({
  style,
  hitSlop,
  onPressIn,
  onPressOut,
  children,
  ...rest
}: PressAreaProps) {
  const [isPressed, setIsPressed] = useState(false);

  const handlePressIn = (event: GestureResponderEvent) => {
    setIsPressed(true);
    onPressIn?.(event);
  };
  const handlePressOut = (event: GestureResponderEvent) => {
    setIsPressed(false);
    onPressOut?.(event);
  };

  return (
    <AnimatedPressable
      {...accessibilityProps(rest)}
      hitSlop={hitSlop}
      onPressIn={handlePressIn}
      onPressOut={handlePressOut}
      style={[style, isPressed && styles.pressed]}
    >
      <TouchSlop hitSlop={hitSlop} />
      {children}
    </AnimatedPressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.85 } });
