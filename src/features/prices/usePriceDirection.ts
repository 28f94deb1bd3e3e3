import { useAppColors } from '@/hooks/useAppColors';
import type { PriceText } from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { readDecimal } from '@/utils/decimals';

export const DirectionPrice = { UP: 'Up', DOWN: 'Down', NO_CHANGE: 'noChange' } as const;
export type DirectionPrice = (typeof DirectionPrice)[keyof typeof DirectionPrice];

type PriceDirection = {
  /** Null when there is no change value. */
  direction: DirectionPrice | null;
  color: string;
};

export function getPriceDirection(change: PriceText, colors: Palette): PriceDirection {
  if (change === null || change === undefined) return { direction: null, color: colors.orange };
  const value = readDecimal(change) ?? 0;
  if (value < 0) return { direction: DirectionPrice.DOWN, color: colors.accent };
  if (value > 0) return { direction: DirectionPrice.UP, color: colors.long };
  return { direction: DirectionPrice.NO_CHANGE, color: colors.orange };
}

/** The direction of a price change, and its colour. */
export const usePriceDirection = (change: PriceText): PriceDirection =>
  getPriceDirection(change, useAppColors());
