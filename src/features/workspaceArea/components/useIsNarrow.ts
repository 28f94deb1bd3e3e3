import { useWindowDimensions } from 'react-native';

const WIDE = 600;

/** The window is as narrow as that of a phone held upright. */
export const useIsNarrow = () => useWindowDimensions().width < WIDE;
