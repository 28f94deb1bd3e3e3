import { getDefaultHeaderHeight } from '@react-navigation/elements';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';

import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { useAccessibility } from '../accessibility/useAccessibility';
import { useOrientationContext } from '../context/useOrientationContext';
import { useTabletContext } from '../context/useTabletContext';
import { useOfflineModeInfo } from '../useOfflineModeInfo';

type OptionalBlock = { height: number; isAvailable: boolean };

export type HeaderHeightOptions = {
  /** True: the height of the header bar. False: the offset at which scrolled content begins. */
  isHeader?: boolean;
  /** A block of the screen's own that forms part of the header. */
  customHeaderInfo?: OptionalBlock;
  /** A block laid over the top of the list. */
  listTopViewInfo?: OptionalBlock;
  withHeaderMargin?: boolean;
  withTabBar?: boolean;
  /**
   * For what belongs to the bars, such as a chart with its own, and joins them: without the space
   * that a tablet leaves between them and scrolled content.
   */
  joinsBars?: boolean;
  /** The screen's own extra offset; may be negative. */
  defaultMarginTop?: number;
};

const heightOf = (block?: OptionalBlock) => (block?.isAvailable ? block.height : 0);

/** The height of the header bar, also of the one that the navigator draws for a screen reader. */
export function useBarHeight(): number {
  const frame = useSafeAreaFrame();
  const { top } = useSafeAreaInsets();
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  // It is the same on all phones on their side, whatever the system's own has.
  return isLandScape && !isTablet
    ? metrics.landScapeMobileHeaderHeight
    : getDefaultHeaderHeight(frame, false, top);
}

export function useHeaderHeight({
  isHeader = false,
  customHeaderInfo,
  listTopViewInfo,
  withHeaderMargin = true,
  withTabBar = true,
  joinsBars = false,
  defaultMarginTop = 0,
}: HeaderHeightOptions = {}): number {
  const frame = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();

  const standardHeight = getDefaultHeaderHeight(frame, false, insets.top);
  const barHeight = useBarHeight();
  const customHeight = heightOf(customHeaderInfo);

  if (isHeader) {
    if (isScreenReaderOn) return 0;
    if (customHeaderInfo?.isAvailable) return standardHeight + customHeight;
    return barHeight;
  }

  const hasSpace = isTablet && !joinsBars;
  const extra =
    defaultMarginTop +
    (isOfflineMode ? metrics.offlineBarHeight : 0) +
    (hasSpace && !isIOS ? metrics.defaultMarginTop : 0) +
    customHeight +
    heightOf(listTopViewInfo);
  // The navigator lays the content out below its own header then.
  if (isScreenReaderOn) return extra;

  const header = withHeaderMargin ? barHeight : 0;
  const tabBar = withTabBar ? metrics.tabBarHeight : 0;
  const tabletInset = hasSpace && (withHeaderMargin || withTabBar) ? insets.top : 0;
  return header + tabBar + tabletInset + extra;
}
