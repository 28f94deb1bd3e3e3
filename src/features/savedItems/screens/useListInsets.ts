import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { metrics } from '@/theme/metrics';

/** The space that a list leaves for the bars that float over it. */
export function useListInsets() {
  const [isScreenReaderOn] = useAccessibility();
  const barsHeight = useHeaderHeight();
  return {
    paddingTop: (isScreenReaderOn ? 0 : barsHeight) + 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight + 2 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
  };
}
