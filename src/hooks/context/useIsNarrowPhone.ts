import { useWindowDimensions } from 'react-native';

/** Narrower than nearly all phones. */
const MIN_WIDTH = 360;

/** Whether the window is as narrow as that of the smallest phones, where rows need to give way. */
export const useIsNarrowPhone = () => useWindowDimensions().width < MIN_WIDTH;
