import { useId } from 'react';
import { Defs, G, Line, LinearGradient, Stop } from 'react-native-svg';

import { useAppColors } from '@/hooks/useAppColors';

export type LineEnds = { x1: number; y1: number; x2: number; y2: number };

type GradientLineProps = LineEnds & {
  isDotted?: boolean;
  isBold?: boolean;
  /** Draws it grey. */
  isNoGradient?: boolean;
};

/** A line from a seller, in green, to a buyer, in red. */
export function GradientLine({
  isDotted = true,
  isBold = false,
  isNoGradient = false,
  ...ends
}: GradientLineProps) {
  const colors = useAppColors();
  // In a browser all drawings on a page share their ids, so each needs a unique one.
  const id = `grad${useId().replace(/\W/g, '')}`;

  return (
    <G>
      <Defs>
        {/* Relative to its own box, a horizontal or vertical line would have no width for a
            gradient. */}
        <LinearGradient {...ends} gradientUnits="userSpaceOnUse" id={id}>
          <Stop offset="20%" stopColor={isNoGradient ? colors.label : colors.long} />
          <Stop offset="80%" stopColor={isNoGradient ? colors.label : colors.accent} />
        </LinearGradient>
      </Defs>
      <Line
        {...ends}
        stroke={`url(#${id})`}
        strokeDasharray={isDotted ? [3, 5] : undefined}
        strokeLinecap={isDotted ? 'butt' : 'square'}
        strokeWidth={isBold ? 3 : 1.5}
      />
    </G>
  );
}
