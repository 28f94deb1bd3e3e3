import { createScrollPair, useCollapsingHeader } from './collapsingHeader';
import { useHeaderHeight } from './useHeaderHeight';

const pair = createScrollPair();

/** Positions of the price profile's collapsing header and tab bar. */
export function usePriceProfileHeaderAnimation() {
  const headerHeight = useHeaderHeight({ isHeader: true });
  const { headerTop, tabBarTop, setHeaderY, setTabY, reset } = useCollapsingHeader(
    pair,
    headerHeight,
    true,
  );

  return {
    headerTopPositionPriceProfile: headerTop,
    tapBarTopPositionPriceProfile: tabBarTop,
    setscrollHeaderYPriceProfile: setHeaderY,
    setscrollTabYPriceProfile: setTabY,
    resetAnimatedValues: reset,
  };
}
