import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { createScrollPair, useCollapsingHeader } from './collapsingHeader';
import { useHeaderHeight } from './useHeaderHeight';

const pair = createScrollPair();

/** Brings header and tab bar back to rest, for screens that draw neither of them. */
export const resetHeaderAnimation = pair.reset;

/**
 * The same for a screen that may not be in front yet: it must not move the header of another one.
 */
export function useResetHeader() {
  const navigation = use(NavigationContext);
  return () => {
    if (navigation?.isFocused() ?? true) pair.reset();
  };
}

/** Positions of the main collapsing header; the flag lets it hide the tab bar's height as well. */
export function useHeaderAnimation(hidesTabBar = true) {
  const headerHeight = useHeaderHeight({ isHeader: true });
  const { headerTop, tabBarTop, setHeaderY, setTabY } = useCollapsingHeader(
    pair,
    headerHeight,
    hidesTabBar,
  );
  const reset = useResetHeader();

  // A screen that comes to the front starts with its header at rest, also if it was drawn before:
  // the screen that it covers may have been scrolled.
  const start = useEffectEvent(reset);
  const navigation = use(NavigationContext);
  useEffect(() => {
    start();
    return navigation?.addListener('focus', () => start());
  }, [navigation]);

  return {
    headerTopPosition: headerTop,
    tapBarTopPosition: tabBarTop,
    setScrollHeaderY: setHeaderY,
    setScrollTabY: setTabY,
    resetAnimatedValues: reset,
  };
}
