import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { metrics } from '@/theme/metrics';

const MARGIN = 2 * metrics.gridStep;
/** The space of the floating filter button. */
const BUTTON_SPACE = 8 * metrics.gridStep;

/** The space that a list leaves for the bars that float over it. */
export function useListInsets(withTabBar: boolean) {
  const headerOffset = useHeaderHeight({ withTabBar });
  const contentStyle = {
    paddingTop: headerOffset + MARGIN,
    paddingHorizontal: MARGIN,
    paddingBottom: MARGIN + BUTTON_SPACE + metrics.bottomBarHeight,
  };
  return { headerOffset, contentStyle };
}
