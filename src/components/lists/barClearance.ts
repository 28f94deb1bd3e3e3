import type { StyleProp, ViewStyle } from 'react-native';

/** Keeps focused rows out from under the bars. On phones, no list scrolls to the focus. */
export const getBarClearance = (_content: StyleProp<ViewStyle>): object => NO_STYLE;

const NO_STYLE = {};
