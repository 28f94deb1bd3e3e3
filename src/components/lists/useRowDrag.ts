import { type RefObject, useEffect, useState } from 'react';
import { Animated, PanResponder, type PanResponderGestureState, type View } from 'react-native';

import { useRefDirect } from '@/hooks/useRefDirect';
import { useNativeDriver } from '@/platform/drawing/animation';

import type { ListHandle } from './listTypes';

/** A row on its way from one place to another. */
export type LiftedRow = { from: number; to: number };

type RowDragOptions = {
  container: RefObject<View | null>;
  list: RefObject<ListHandle | null>;
  count: number;
  heightOf: (index: number) => number;
  /** The heights of the bars that cover the list at its ends. */
  covered: { top: number; bottom: number };
  /** How far the finger must move before the row comes along. */
  activationDistance: number;
  onDrop: (row: LiftedRow) => void;
};

/** Near the visible edges of the list, it scrolls under the dragged row. */
const EDGE = 72;
const MAX_SCROLL_STEP = 12;
const SETTLE_DURATION = 160;

/**
 * The new index of a row that was dragged this far, and the distance of that place from the old
 * one.
 */
export function findPlace(
  from: number,
  travel: number,
  count: number,
  heightOf: (index: number) => number,
): { to: number; distance: number } {
  const step = travel < 0 ? -1 : 1;
  let to = from;
  let distance = 0;
  while (to + step >= 0 && to + step < count) {
    const height = heightOf(to + step);
    if (Math.abs(travel) <= distance + height / 2) break;
    distance += height;
    to += step;
  }
  return { to, distance: step * distance };
}

/** Lets the user drag a row of a list to a new place. */
export function useRowDrag(options: RowDragOptions) {
  const [lifted, setLifted] = useState<LiftedRow | null>(null);
  const travel = useRefDirect(new Animated.Value(0));
  const [drag] = useState(() => createDrag(travel, setLifted));
  useEffect(() => drag.configure(options));
  useEffect(() => drag.stop, [drag]);

  return { lifted, travel, drag };
}

function createDrag(travel: Animated.Value, show: (row: LiftedRow | null) => void) {
  let options: RowDragOptions | undefined;
  let row: LiftedRow | null = null;
  let isSettling = false;
  let finger = { dy: 0, y: 0 };
  let view = { top: 0, height: 0 };
  let offset = 0;
  let offsetAtStart = 0;
  let frame = 0;

  const findTarget = (from: number) =>
    options
      ? findPlace(from, finger.dy + offset - offsetAtStart, options.count, options.heightOf)
      : { to: from, distance: 0 };

  const follow = () => {
    if (!row || isSettling) return;
    travel.setValue(finger.dy + offset - offsetAtStart);
    const { to } = findTarget(row.from);
    if (to === row.to) return;
    row = { ...row, to };
    show(row);
  };

  const scrollAtEdge = () => {
    frame = requestAnimationFrame(scrollAtEdge);
    if (finger.dy === 0 || view.height === 0) return;
    const fromTop = finger.y - view.top;
    const intoTop = Math.max(EDGE - fromTop, 0);
    const intoBottom = Math.max(fromTop - (view.height - EDGE), 0);
    const pull = Math.max(-EDGE, Math.min(intoBottom - intoTop, EDGE));
    const step = (pull / EDGE) * MAX_SCROLL_STEP;
    if (step !== 0) {
      const next = Math.max(offset + step, 0);
      options?.list.current?.scrollToOffset({ offset: next, animated: false });
    }
  };

  const stop = () => cancelAnimationFrame(frame);

  const drop = () => {
    if (!row || isSettling) return;
    stop();
    isSettling = true;
    const { to, distance } = findTarget(row.from);
    const dropped = { from: row.from, to };
    Animated.timing(travel, {
      toValue: distance,
      duration: SETTLE_DURATION,
      useNativeDriver,
    }).start(() => {
      row = null;
      isSettling = false;
      show(null);
      travel.setValue(0);
      if (dropped.from !== dropped.to) options?.onDrop(dropped);
    });
  };

  const move = ({ dy, moveY }: PanResponderGestureState) => {
    finger = { dy, y: moveY };
    follow();
  };

  return {
    configure(next: RowDragOptions) {
      options = next;
    },
    lift(index: number) {
      if (row) return;
      row = { from: index, to: index };
      finger = { dy: 0, y: 0 };
      offsetAtStart = offset;
      options?.container.current?.measureInWindow((_x, top, _width, height) => {
        const covered = options?.covered ?? { top: 0, bottom: 0 };
        view = { top: top + covered.top, height: height - covered.top - covered.bottom };
      });
      show(row);
      frame = requestAnimationFrame(scrollAtEdge);
    },
    isLifted: () => row !== null,
    handleScroll(y: number) {
      offset = y;
      follow();
    },
    drop,
    stop,
    panHandlers: PanResponder.create({
      // Until the drag begins, the touch belongs to the row's own handle.
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) =>
        row !== null && Math.hypot(dx, dy) >= (options?.activationDistance ?? 0),
      onPanResponderMove: (_event, gesture) => move(gesture),
      onPanResponderRelease: drop,
      onPanResponderTerminate: drop,
      onPanResponderTerminationRequest: () => false,
    }).panHandlers,
  };
}
