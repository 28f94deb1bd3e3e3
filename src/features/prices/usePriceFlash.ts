import { useEffect, useEffectEvent, useRef } from 'react';
import { Easing } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { type PulseCurve, usePulse } from '@/platform/drawing/usePulse';
import type { PriceSymbol } from '@/records/prices/types';
import type { Palette } from '@/theme/colors';

const curve: PulseCurve = {
  duration: 2500,
  easing: Easing.elastic(0.95),
  peak: 0.1,
  // Light enough to keep the price readable.
  strength: 0.16,
};

type Shown = Pick<PriceSymbol, 'Price' | 'AssessmentDate' | 'DeltaPrice'>;

function getFlashColor({ DeltaPrice }: Shown, colors: Palette): string {
  const change = String(DeltaPrice ?? '');
  if (change === '') return colors.panel;
  // A text that is not a number is not a rise.
  if (!Number.parseFloat(change)) return colors.orange;
  return change.includes('-') ? colors.accent : colors.long;
}

const isComplete = ({ Price, AssessmentDate, DeltaPrice }: Shown) =>
  Boolean(Price) && Boolean(AssessmentDate) && Boolean(DeltaPrice);

const isSame = (one: Shown, other: Shown) =>
  one.Price === other.Price &&
  one.AssessmentDate === other.AssessmentDate &&
  one.DeltaPrice === other.DeltaPrice;

/** Flashes a row in the colour of its change whenever a new price arrives. */
export function usePriceFlash(item: PriceSymbol) {
  const colors = useAppColors();
  const { ref, opacity, play } = usePulse(curve);
  const flash = useEffectEvent(play);
  const previous = useRef<Shown | null>(null);
  const { Price, AssessmentDate, DeltaPrice } = item;

  useEffect(() => {
    const before = previous.current;
    const now = { Price, AssessmentDate, DeltaPrice };
    previous.current = now;
    if (before && isComplete(before) && !isSame(before, now)) flash();
  }, [Price, AssessmentDate, DeltaPrice]);

  return { ref, style: { backgroundColor: getFlashColor(item, colors), opacity } };
}
