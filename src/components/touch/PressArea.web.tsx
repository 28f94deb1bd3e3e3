import { useEffect, useRef, useState } from 'react';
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

/** A mouse that has moved further than this while pressed has dragged something. */
const MAX_MOVE = 10;
const LONG_PRESS_DELAY = 500;

/** `detail` is the number of clicks; 0 means that the keyboard was used. */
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
  const hold = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** A long press opens the context menu in some browsers, and causes a click at its end. */
  const wasHeld = useRef(false);

  const stopHolding = () => clearTimeout(hold.current);
  useEffect(() => () => clearTimeout(hold.current), []);

  const hasMoved = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
    Math.hypot(pageX - start.current.pageX, pageY - start.current.pageY) > MAX_MOVE;

  const begin = (event: GestureResponderEvent) => {
    start.current = event.nativeEvent;
    wasHeld.current = false;
    if (onLongPress) {
      hold.current = setTimeout(() => {
        wasHeld.current = true;
        onLongPress(event);
      }, LONG_PRESS_DELAY);
    }
    setIsPressed(true);
    onPressIn?.(event);
  };
  const end = (event: GestureResponderEvent) => {
    stopHolding();
    setIsPressed(false);
    onPressOut?.(event);
  };

  const handleClick = (event: ClickEvent) => {
    // The press must not reach a press area around this one.
    event.stopPropagation();
    if (event.detail === 0 || !(wasHeld.current || hasMoved(event))) onPress?.(event);
  };
  const handleContextMenu = (event: GestureResponderEvent) => {
    if (!onLongPress) return;
    event.preventDefault();
    stopHolding();
    if (!(isPressed && wasHeld.current)) onLongPress(event);
  };

  const presses: object = {
    onClick: handleClick,
    ...pressKeys,
    onContextMenu: handleContextMenu,
    onStartShouldSetResponder: () => true,
    onResponderGrant: begin,
    onResponderMove: (event: GestureResponderEvent) => hasMoved(event) && stopHolding(),
    onResponderRelease: end,
    onResponderTerminate: end,
  };
  // Screen readers must know that it can be pressed. A card is a link and not a button, because it
  // contains buttons.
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
  const look = [ground, style, isPressed && styles.pressed];
  const isAtRest = isStill(look);
  return isAtRest ? <View {...area} style={look} /> : <Animated.View {...area} style={look} />;
}

const styles = StyleSheet.create({
  active: { cursor: 'pointer' },
  disabled: { pointerEvents: 'box-none' },
  pressed: { opacity: 0.85 },
});
