import type { TouchSlopProps } from './TouchSlop';

/** Enlarges the touch area of its parent where the platform does not do so by itself. */
export function TouchSlop({ hitSlop }: TouchSlopProps) {
  if (!hitSlop) return null;
  const { top, right, bottom, left } =
    typeof hitSlop === 'number'
      ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
      : hitSlop;
  return (
    <div
      style={{
        position: 'absolute',
        top: -(top ?? 0),
        right: -(right ?? 0),
        bottom: -(bottom ?? 0),
        left: -(left ?? 0),
      }}
    />
  );
}
