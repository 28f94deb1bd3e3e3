import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { metrics } from '@/theme/metrics';

/** The space that a list leaves free for the header, the tabs and the bottom bar. */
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
