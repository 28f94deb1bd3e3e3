import { useWindowDimensions } from 'react-native';

import { useTabletContext } from './useTabletContext';

/** As wide as the smallest tablets. */
const MIN_WINDOW = 600;

/** Whether a tablet gives the app no more room than a phone has, as beside another app. */
export function useIsNarrowTablet(): boolean {
  const { isTablet } = useTabletContext();
  return useWindowDimensions().width < MIN_WINDOW && isTablet;
}
