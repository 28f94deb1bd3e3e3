import { useRoomWidth } from './useRoomWidth';
import { useTabletContext } from './useTabletContext';

/** As wide as the smallest tablets. */
const MIN_WIDTH = 600;

/**
 * Whether a tablet gives a component no more room than a phone has, as beside another app or in a
 * sheet at the side.
 */
export function useIsNarrowTablet(): boolean {
  const { isTablet } = useTabletContext();
  return useRoomWidth() < MIN_WIDTH && isTablet;
}
