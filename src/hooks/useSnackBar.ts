import { isIOS } from '@/platform/device/device';
import { type BottomOffset, metrics } from '@/theme/metrics';

import { useOrientationContext } from './context/useOrientationContext';
import { useTabletContext } from './context/useTabletContext';

/** Distances in grid steps: phone in landscape, Android, iOS. */
const STEPS: Record<BottomOffset, [landscape: number, android: number, ios: number]> = {
  small: [2, 5, 5],
  medium: [4, 9, 12],
  large: [6, 17, 20],
};
const OTHER_STEPS = 5;

/** How far from the bottom edge in-app notices are shown, by a named size. */
export function useSnackBar() {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();

  const getBottomValue = (name?: BottomOffset) => {
    const row = name && STEPS[name];
    if (!row) return OTHER_STEPS * metrics.gridStep;
    const [landscape, android, ios] = row;
    const upright = isIOS ? ios : android;
    return (isLandScape && !isTablet ? landscape : upright) * metrics.gridStep;
  };

  return { getBottomValue };
}
