import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { metrics } from '@/theme/metrics';

/** What a list under the header and its tabs leaves free for them, and for the bar below. */
export function useTabListLayout() {
  const [isScreenReaderOn] = useAccessibility();
  const barsHeight = useHeaderHeight();
  const top = isScreenReaderOn ? 0 : barsHeight;
  return {
    progressViewOffset: top,
    contentContainerStyle: {
      paddingTop: top + metrics.gridStep,
      paddingBottom: metrics.bottomBarHeight + 10 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
    },
  };
}
