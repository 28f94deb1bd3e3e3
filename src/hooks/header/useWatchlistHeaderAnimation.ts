import { useOrientationContext } from '../context/useOrientationContext';
import { createScrollPair, useCollapsingHeader } from './collapsingHeader';
import { useHeaderHeight } from './useHeaderHeight';

const pair = createScrollPair();

/** Positions of the watchlist page's header, whose own block makes it taller. */
export function useWatchlistHeaderAnimation(hidesTabBar = true) {
  const { isPortrait } = useOrientationContext();
  const headerHeight = useHeaderHeight({
    isHeader: true,
    customHeaderInfo: { height: isPortrait ? 100 : 80, isAvailable: true },
  });
  const { headerTop, tabBarTop, setHeaderY, setTabY, reset } = useCollapsingHeader(
    pair,
    headerHeight,
    hidesTabBar,
  );

  return {
    headerTopPositionWatchlist: headerTop,
    tapBarTopPositionWatchlist: tabBarTop,
    setscrollHeaderYWatchlist: setHeaderY,
    setscrollTabYWatchlist: setTabY,
    resetAnimatedValues: reset,
  };
}
