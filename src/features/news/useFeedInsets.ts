import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

const SCREEN_READER_TOP = 20;

/** The space for the floating buttons, in grid steps. */
const BUTTON_STEPS = { tablet: 18, phone: isIOS ? 14 : 10 };

/** The space that a feed leaves for the bars that float over its list. */
export function useFeedInsets() {
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const headerHeight = useHeaderHeight({ defaultMarginTop: 16 });
  const buttonSteps = isTablet ? BUTTON_STEPS.tablet : BUTTON_STEPS.phone;
  const bottom = buttonSteps * metrics.gridStep + metrics.bottomBarHeight;

  if (isScreenReaderOn) {
    return { top: SCREEN_READER_TOP, bottom, refreshTop: 0, switchTop: SCREEN_READER_TOP };
  }
  return {
    top: headerHeight + (isTablet ? metrics.tabSwitchheight - 24 : 0),
    bottom,
    refreshTop: headerHeight + (isTablet ? metrics.tabSwitchheight : 0),
    switchTop: headerHeight - 20,
  };
}
