import { useWindowDimensions } from 'react-native';

const WIDE = 600;

/** Whether the window is as narrow as a phone in portrait. */
export const useIsNarrow = () => useWindowDimensions().width < WIDE;
