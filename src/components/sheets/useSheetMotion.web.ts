import { useState } from 'react';
import { Easing, type View } from 'react-native';

import { MAX_LIFT } from './bottomSheetStyles';
import type { SheetMotion, SheetMotionOptions } from './useSheetMotion';

const DURATION = 300;
const easing = Easing.elastic(0.85);
const STEPS = 24;

/**
 * Moves a sheet between its resting place and the edge of the screen, and with the finger. The
 * browser runs the slide by itself, so that drawing the content does not hold it up.
 */
export function useSheetMotion(options: SheetMotionOptions): SheetMotion {
  const [motion] = useState(() => createMotion(options));
  return motion;
}

function createMotion({ axis, startsVisible, hiddenOffset }: SheetMotionOptions): SheetMotion {
  let panel: HTMLElement | null = null;
  let scrim: HTMLElement | null = null;
  let offset = startsVisible ? 0 : hiddenOffset;
  let slide: { animations: Animation[]; from: number; to: number } | undefined;

  const transformOf = (value: number) => {
    const travel = `${Math.max(value, -MAX_LIFT)}px`;
    return axis === 'vertical' ? `translateY(${travel})` : `translateX(${travel})`;
  };
  const opacityOf = (value: number) => String(Math.min(Math.max(1 - value / hiddenOffset, 0), 1));

  const place = () => {
    if (panel) panel.style.transform = transformOf(offset);
    if (scrim) scrim.style.opacity = opacityOf(offset);
  };

  /** Stops a running slide and keeps the sheet where it is. */
  const halt = () => {
    if (!slide) return;
    const { animations, from, to } = slide;
    const progress = animations[0]?.effect?.getComputedTiming().progress ?? 1;
    offset = from + (to - from) * easing(progress);
    slide = undefined;
    animations.forEach((animation) => animation.cancel());
    place();
  };

  const moveTo = async (target: number) => {
    halt();
    if (panel) panel.style.visibility = '';
    const from = offset;
    offset = target;
    place();
    // Without support for animations, the sheet is shown in its final place.
    if (!panel || typeof panel.animate !== 'function') return true;

    const places = Array.from(
      { length: STEPS + 1 },
      (_, step) => from + (target - from) * easing(step / STEPS),
    );
    const animations = [
      panel.animate({ transform: places.map(transformOf) }, DURATION),
      ...(scrim ? [scrim.animate({ opacity: places.map(opacityOf) }, DURATION)] : []),
    ];
    slide = { animations, from, to: target };
    try {
      await animations[0]?.finished;
    } catch {
      return false;
    }
    slide = undefined;
    return true;
  };

  const toElement = (view: View | null) => (view instanceof HTMLElement ? view : null);

  return {
    panelRef: (view) => {
      panel = toElement(view);
      place();
      // A hidden sheet must not be reached by the keyboard.
      if (panel && offset === hiddenOffset) panel.style.visibility = 'hidden';
    },
    scrimRef: (view) => {
      scrim = toElement(view);
      place();
    },
    onDrag: ({ nativeEvent }) => {
      halt();
      offset = nativeEvent.translationY;
      place();
    },
    moveTo,
  };
}
