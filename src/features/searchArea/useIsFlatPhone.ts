import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';

/** A phone that is held sideways: it has little height to spare. */
export function useIsFlatPhone() {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  return isLandScape && !isTablet;
}
