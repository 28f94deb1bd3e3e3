import { type Animated, PixelRatio, type ViewStyle } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useBarHeight } from '@/hooks/header/useHeaderHeight';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { useWatchlistHeaderAnimation } from '@/hooks/header/useWatchlistHeaderAnimation';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { metrics } from '@/theme/metrics';

import type { TabBarProps } from './tabBarTypes';

type Placement = Pick<TabBarProps, 'isAnimated' | 'isPriceProfile' | 'withCustomView'>;

/** Font scales above which the system's text counts as large, and as very large. */
const LARGE_TYPE = 1.1;
const VERY_LARGE_TYPE = 1.7;

/** Room for the enlarged lines of the watchlist's header. */
function getLargeTypeMargin(isPortrait: boolean) {
  const fontScale = PixelRatio.getFontScale();
  if (fontScale <= LARGE_TYPE) return 0;
  if (fontScale < VERY_LARGE_TYPE) return metrics.gridStep;
  if (fontScale > VERY_LARGE_TYPE && isPortrait) return 2 * metrics.gridStep;
  return 3 * metrics.gridStep;
}

/** Where a tab strip stands: under the header of its screen, moving with it. */
export function useTabBarPlacement({ isAnimated, isPriceProfile, withCustomView }: Placement) {
  const { isPortrait } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const { offlineMessageHeight } = useOfflineModeInfo();
  const { tapBarTopPosition } = useHeaderAnimation();
  const { tapBarTopPositionWatchlist } = useWatchlistHeaderAnimation();
  const { tapBarTopPositionPriceProfile } = usePriceProfileHeaderAnimation();
  const barHeight = useBarHeight();

  // With a screen reader on, the layout follows the reading order.
  if (isScreenReaderOn) return { marginBottom: offlineMessageHeight };

  const getTop = () => {
    if (isAnimated) {
      if (isPriceProfile) return tapBarTopPositionPriceProfile;
      return withCustomView ? tapBarTopPositionWatchlist : tapBarTopPosition;
    }
    if (!isPriceProfile) return 0;
    if (!isPortrait && !isTablet) return tapBarTopPositionPriceProfile;
    return barHeight;
  };

  const placement: Animated.WithAnimatedValue<ViewStyle> = {
    position: 'absolute',
    top: getTop(),
    marginTop: withCustomView ? getLargeTypeMargin(isPortrait) : 0,
    marginBottom: offlineMessageHeight,
  };
  return placement;
}
