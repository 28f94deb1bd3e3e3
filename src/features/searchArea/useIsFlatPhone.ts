import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';

/** Whether this is a phone in landscape, which has little height to spare. */
export function useIsFlatPhone() {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  return isLandScape && !isTablet;
}
