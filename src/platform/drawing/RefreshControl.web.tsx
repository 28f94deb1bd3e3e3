import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';

export type { RefreshControlProps };

/** How far the spinner must be pulled, and how far it can be. */
const TRIGGER_DISTANCE = 64;
const MAX_DISTANCE = 96;
/** The spinner follows the finger at this pace. */
const RESISTANCE = 0.5;

type Point = {
  x: number;
  y: number;
};

/** Whether everything between the pressed element and the control stands at its top. */
function isAtTop(target: EventTarget | null, control: HTMLElement): boolean {
  let element = target instanceof Element ? target : null;
  while (element && element !== control) {
    if (element.scrollTop > 0) return false;
    element = element.parentElement;
  }
  return true;
}

/** Pull to refresh around a list or scroll view, by touch and by mouse. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  colors,
  tintColor,
  progressBackgroundColor,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const container = useRef<View>(null);
  const [distance, setDistance] = useState(0);

  const canPull = useEffectEvent(() => enabled && !refreshing);
  const refresh = useEffectEvent(() => onRefresh?.());

  useEffect(() => {
    // On the web a view is its element.
    const control = container.current;
    if (!(control instanceof HTMLElement)) return undefined;

    let start: Point | null = null;
    let pulled = 0;

    const begin = (target: EventTarget | null, point: Point) => {
      start = canPull() && isAtTop(target, control) ? point : null;
      pulled = 0;
    };
    const move = (event: Event, point: Point) => {
      if (!start) return;
      const down = point.y - start.y;
      if (pulled === 0 && (down <= 0 || Math.abs(point.x - start.x) > down)) {
        // This is a scroll or a swipe, not a pull.
        if (down !== 0 || point.x !== start.x) start = null;
        return;
      }
      if (event.cancelable) event.preventDefault();
      // Removes the text selection that the mouse has started.
      if (pulled === 0) window.getSelection()?.removeAllRanges();
      control.style.userSelect = 'none';
      pulled = Math.min(Math.max(down * RESISTANCE, 0), MAX_DISTANCE);
      setDistance(pulled);
    };
    const end = () => {
      const isPulled = pulled >= TRIGGER_DISTANCE;
      start = null;
      pulled = 0;
      setDistance(0);
      control.style.userSelect = '';
      if (isPulled) refresh();
    };

    const touchStart = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (touch && event.touches.length === 1)
        begin(event.target, { x: touch.clientX, y: touch.clientY });
    };
    const touchMove = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (touch) move(event, { x: touch.clientX, y: touch.clientY });
    };
    const mouseDown = (event: MouseEvent) => {
      if (event.button === 0) begin(event.target, { x: event.clientX, y: event.clientY });
    };
    const mouseMove = (event: MouseEvent) => move(event, { x: event.clientX, y: event.clientY });
    const mouseUp = () => {
      if (pulled > 0) {
        // Letting go must not press the row under the pointer.
        const swallow = (event: Event) => event.stopPropagation();
        window.addEventListener('click', swallow, { capture: true, once: true });
        setTimeout(() => window.removeEventListener('click', swallow, { capture: true }), 0);
      }
      end();
    };

    const controller = new AbortController();
    const { signal } = controller;
    control.addEventListener('touchstart', touchStart, { passive: true, signal });
    control.addEventListener('touchmove', touchMove, { passive: false, signal });
    control.addEventListener('touchend', end, { signal });
    control.addEventListener('touchcancel', end, { signal });
    control.addEventListener('mousedown', mouseDown, { signal });
    window.addEventListener('mousemove', mouseMove, { signal });
    window.addEventListener('mouseup', mouseUp, { signal });
    return () => controller.abort();
  }, []);

  const shownDistance = refreshing ? TRIGGER_DISTANCE : distance;
  return (
    <View ref={container} style={[styles.container, style]}>
      {children}
      {shownDistance > 0 && (
        <View
          style={[
            styles.spinner,
            {
              top: progressViewOffset - SPINNER_SIZE,
              opacity: Math.min(shownDistance / TRIGGER_DISTANCE, 1),
              transform: [{ translateY: shownDistance }],
            },
            progressBackgroundColor ? { backgroundColor: progressBackgroundColor } : null,
          ]}
        >
          <ActivityIndicator color={colors?.[0] ?? tintColor ?? undefined} />
        </View>
      )}
    </View>
  );
}

const SPINNER_SIZE = 40;

const styles = StyleSheet.create({
  // The same as for the scroll view inside.
  container: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: SPINNER_SIZE,
    height: SPINNER_SIZE,
    borderRadius: SPINNER_SIZE / 2,
    pointerEvents: 'none',
  },
});
