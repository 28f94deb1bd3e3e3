import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useRefDirect } from '@/hooks/useRefDirect';
import { useNativeDriver } from '@/platform/drawing/animation';
import type { Palette } from '@/theme/colors';

import type { PriceSymbol } from './types';

const DURATION = 2500;
const BOUNCINESS = 0.95;
/** How much of the colour is laid over the row: the price must be read at the same time. */
const STRENGTH = 0.16;

type Shown = Pick<PriceSymbol, 'Price' | 'AssessmentDate' | 'DeltaPrice'>;

function getFlashColor({ DeltaPrice }: Shown, colors: Palette): string {
  const change = String(DeltaPrice ?? '');
  if (change === '') return colors.panel;
  // What is no number is no rise.
  if (!Number.parseFloat(change)) return colors.orange;
  return change.includes('-') ? colors.accent : colors.long;
}

const isComplete = ({ Price, AssessmentDate, DeltaPrice }: Shown) =>
  Boolean(Price) && Boolean(AssessmentDate) && Boolean(DeltaPrice);

const isSame = (one: Shown, other: Shown) =>
  one.Price === other.Price &&
  one.AssessmentDate === other.AssessmentDate &&
  one.DeltaPrice === other.DeltaPrice;

/** Lights a row up in the colour of its change whenever another price arrives. */
export function usePriceFlash(item: PriceSymbol) {
  const colors = useAppColors();
  const value = useRefDirect(new Animated.Value(0));
  const previous = useRef<Shown | null>(null);
  const isRunning = useRef(false);
  const { Price, AssessmentDate, DeltaPrice } = item;

  useEffect(() => {
    const before = previous.current;
    const now = { Price, AssessmentDate, DeltaPrice };
    previous.current = now;
    if (!before || isRunning.current || !isComplete(before) || isSame(before, now)) return;

    isRunning.current = true;
    Animated.timing(value, {
      toValue: 300,
      duration: DURATION,
      easing: Easing.elastic(BOUNCINESS),
      useNativeDriver,
    }).start(() => {
      value.setValue(0);
      isRunning.current = false;
    });
  }, [Price, AssessmentDate, DeltaPrice, value]);

  return {
    backgroundColor: getFlashColor(item, colors),
    opacity: value.interpolate({
      inputRange: [0, 30, 300],
      outputRange: [0, STRENGTH, 0],
      extrapolate: 'clamp',
    }),
  };
}
