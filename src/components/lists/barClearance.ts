import type { ViewStyle } from 'react-native';

export type BarPaddings = Pick<ViewStyle, 'paddingTop' | 'paddingBottom'>;

/** Keeps focused rows out from under the bars. On phones, no list scrolls to the focus. */
export const getBarClearance = (_content: BarPaddings): object => ({});
