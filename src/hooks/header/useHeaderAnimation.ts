import { useEffect } from 'react';

import { createScrollPair, useCollapsingHeader } from './collapsingHeader';
import { useHeaderHeight } from './useHeaderHeight';

const pair = createScrollPair();

/** Brings header and tab bar back to rest, for those who draw neither of them. */
export const resetHeaderAnimation = pair.reset;

/** Positions of the main collapsing header; the flag lets it hide the tab bar's height as well. */
export function useHeaderAnimation(hidesTabBar = true) {
  const headerHeight = useHeaderHeight({ isHeader: true });
  const { headerTop, tabBarTop, setHeaderY, setTabY, reset } = useCollapsingHeader(
    pair,
    headerHeight,
    hidesTabBar,
  );

  // A screen that is newly shown starts with its header at rest.
  useEffect(resetHeaderAnimation, []);

  return {
    headerTopPosition: headerTop,
    tapBarTopPosition: tabBarTop,
    setScrollHeaderY: setHeaderY,
    setScrollTabY: setTabY,
    resetAnimatedValues: reset,
  };
}
