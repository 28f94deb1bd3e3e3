import type { Range } from '@tanstack/react-virtual';
import { useCallback, useEffect, useRef, useState } from 'react';

/** Rows kept drawn on each side of the view, as a share of those in it. */
const MARGIN = 1.5;
/** Rows drawn in one frame on each side, so that no frame carries the whole margin. */
const STEP = 2;

/**
 * Tells a virtualiser which rows to draw: those in view at once, and around them a few more each
 * frame until the margins are full.
 */
export function useRowRange() {
  const drawn = useRef({ first: 0, last: -1 });
  const isPartial = useRef(false);
  const [step, setStep] = useState(0);

  useEffect(() => {
    if (!isPartial.current) return;
    const frame = requestAnimationFrame(() => setStep((count) => count + 1));
    return () => cancelAnimationFrame(frame);
  });

  return useCallback(
    ({ startIndex, endIndex, count }: Range) => {
      const margin = Math.ceil((endIndex - startIndex + 1) * MARGIN);
      const firstWanted = Math.max(startIndex - margin, 0);
      const lastWanted = Math.min(endIndex + margin, count - 1);

      const { first, last } = drawn.current;
      const isNear = first <= endIndex + 1 && last >= startIndex - 1;
      const firstKept = isNear ? Math.min(first, startIndex) : startIndex;
      const lastKept = isNear ? Math.max(last, endIndex) : endIndex;

      const next = {
        first: Math.max(firstKept - STEP, firstWanted),
        last: Math.min(lastKept + STEP, lastWanted),
      };
      drawn.current = next;
      isPartial.current = next.first > firstWanted || next.last < lastWanted;
      return Array.from({ length: next.last - next.first + 1 }, (_, row) => next.first + row);
    },
    // A virtualiser asks again when it gets another function.
    // oxlint-disable-next-line react/exhaustive-deps
    [step],
  );
}
