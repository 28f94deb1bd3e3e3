import { useState, type ReactNode } from 'react';
import {
  Animated,
  type AccessibilityRole,
  type AccessibilityState,
  Easing,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { platformName } from '@/platform/device/device';
import { useNativeDriver } from '@/platform/drawing/animation';
import { testIdProps } from '@/utils/testIdProps';

import { PressArea } from './PressArea';

export type TouchableProps = Pick<
  ViewProps,
  | 'accessible'
  | 'accessibilityLabel'
  | 'accessibilityActions'
  | 'onAccessibilityAction'
  | 'accessibilityHint'
  | 'importantForAccessibility'
  | 'pointerEvents'
  | 'role'
  | 'tabIndex'
> & {
  onPress?: (event: GestureResponderEvent) => void;
  onLongPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
  /** Shrinks the area a little while a finger is on it. */
  animateZoomPress?: boolean;
  /** The press value, 0 at rest and 1 pressed, when the caller wants to share its own. */
  value?: Animated.Value;
  testId?: string;
  /** An older spelling of `testId`. */
  testID?: string;
  accessibilityRole?: AccessibilityRole;
  /** Only `selected` is used. */
  accessibilityState?: AccessibilityState;
  children?: ReactNode;
};

const isBrowser = platformName === 'web';

/** In a browser, `PressArea` also opens menus by the keyboard and the right mouse button. */
const Area = isBrowser ? PressArea : Animated.createAnimatedComponent(Pressable);

/** In a browser it needs a role. A card is a link and not a button, because it contains buttons. */
const defaultRole = isBrowser ? 'link' : undefined;

export function Touchable({
  onPress,
  onLongPress,
  style,
  animateZoomPress = true,
  value,
  testID,
  testId = testID ?? 'touchable-item',
  accessible = false,
  accessibilityLabel,
  accessibilityRole,
  accessibilityState,
  importantForAccessibility = 'yes',
  pointerEvents,
  children,
  ...rest
}: TouchableProps) {
  const [pressValue] = useState(() => value ?? new Animated.Value(0));

  const animateTo = (toValue: number) => () =>
    Animated.timing(pressValue, {
      toValue,
      duration: 100,
      easing: Easing.ease,
      useNativeDriver,
    }).start();

  const isPressable = Boolean(onPress ?? onLongPress);
  const scale = pressValue.interpolate({ inputRange: [0, 1], outputRange: [1, 0.97] });

  const role = accessibilityRole ?? (isPressable ? defaultRole : undefined);
  const area = accessibilityProps({
    ...rest,
    accessibilityRole: role,
    ...testIdProps(testId, { accessibilityLabel, selected: accessibilityState?.selected }),
    accessible,
    importantForAccessibility,
    style: [style, animateZoomPress && { transform: [{ scale }] }],
  });

  // A disabled button would also disable the buttons inside it.
  if (!isPressable) {
    return (
      <Animated.View {...area} pointerEvents={pointerEvents}>
        {children}
      </Animated.View>
    );
  }
  return (
    <Area
      {...area}
      onLongPress={onLongPress}
      onPress={onPress}
      onPressIn={animateTo(1)}
      onPressOut={animateTo(0)}
      // "none" only applies to the content: the area itself can still be pressed.
      pointerEvents={pointerEvents === 'none' ? 'box-only' : pointerEvents}
    >
      {children}
    </Area>
  );
}
