import { useRef, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { pressKeys } from '@/platform/accessibility/pressKeys';

import type { PressAreaProps } from './PressArea';
import { TouchSlop } from './TouchSlop';

/** A mouse that has moved further while it was down has dragged something. */
const MAX_MOVE = 10;

/** `detail` counts the clicks; there are none when the keyboard presses. */
type ClickEvent = GestureResponderEvent & { detail: number };

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

const holdsAnimation = (style: unknown): boolean =>
  isRecord(style) && ('__getValue' in style || Object.values(style).some(holdsAnimation));

const isStill = (style: PressAreaProps['style']): style is StyleProp<ViewStyle> =>
  !holdsAnimation(style);

/**
 * The touch area behind every pressable text, icon and row: it dims while pressed. Long lists hold
 * hundreds of them, so here it is a single element that is pressed by the browser's own clicks.
 */
export function PressArea({
  style,
  hitSlop,
  disabled,
  focusable,
  onPress,
  onLongPress,
  onPressIn,
  onPressOut,
  onFocus: _onFocus,
  onBlur: _onBlur,
  children,
  ...rest
}: PressAreaProps) {
  const [isPressed, setIsPressed] = useState(false);
  const start = useRef({ pageX: 0, pageY: 0 });

  const begin = (event: GestureResponderEvent) => {
    start.current = event.nativeEvent;
    setIsPressed(true);
    onPressIn?.(event);
  };
  const end = (event: GestureResponderEvent) => {
    setIsPressed(false);
    onPressOut?.(event);
  };

  const handleClick = (event: ClickEvent) => {
    // An area around this one is not pressed with it.
    event.stopPropagation();
    const { pageX, pageY } = event.nativeEvent;
    const move = Math.hypot(pageX - start.current.pageX, pageY - start.current.pageY);
    if (event.detail === 0 || move <= MAX_MOVE) onPress?.(event);
  };
  const handleContextMenu = (event: GestureResponderEvent) => {
    if (!onLongPress) return;
    event.preventDefault();
    onLongPress(event);
  };

  const presses: object = {
    onClick: handleClick,
    ...pressKeys,
    onContextMenu: handleContextMenu,
    onStartShouldSetResponder: () => true,
    onResponderGrant: begin,
    onResponderRelease: end,
    onResponderTerminate: end,
  };
  // A reader must be told that it takes a press; a card holds buttons, which a button may not.
  const isLink = onPress && focusable !== false && !rest.role && !rest.accessibilityRole;
  const area = {
    tabIndex: disabled || focusable === false ? (-1 as const) : (0 as const),
    ...accessibilityProps(rest),
    ...(isLink && { role: 'link' as const }),
    ...(!disabled && presses),
    'aria-disabled': disabled ?? undefined,
    children: (
      <>
        <TouchSlop hitSlop={hitSlop} />
        {children}
      </>
    ),
  };
  const ground = disabled ? styles.disabled : styles.active;
  const feedback = isPressed && styles.pressed;

  return isStill(style) ? (
    <View {...area} style={[ground, style, feedback]} />
  ) : (
    <Animated.View {...area} style={[ground, style, feedback]} />
  );
}

const styles = StyleSheet.create({
  active: { cursor: 'pointer' },
  disabled: { pointerEvents: 'box-none' },
  pressed: { opacity: 0.85 },
});
