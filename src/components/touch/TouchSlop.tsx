import type { PressableProps } from 'react-native';

export type TouchSlopProps = Pick<PressableProps, 'hitSlop'>;

/** Enlarges the touch area of its parent where the platform does not do so by itself. */
export const TouchSlop = (_props: TouchSlopProps) => null;
