import { useEffect, useMemo } from 'react';
import { Animated } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { metrics } from '@/theme/metrics';

import { useAccessibility } from '../accessibility/useAccessibility';
import { useTabletContext } from '../context/useTabletContext';

/** How far the tab bar stays above the top edge while it is hidden. */
const TAB_BAR_OVERHANG = 20;

/** An offset, or the change of the present one, which another list may have set. */
export type NextOffset = number | ((y: number) => number);

/**
 * Setting an animated value redraws everything that depends on it, even if the value stays the
 * same.
 */
function createOffset() {
  const value = new Animated.Value(0);
  let current = 0;
  return {
    value,
    set(next: NextOffset) {
      const y = typeof next === 'function' ? next(current) : next;
      if (y !== current) value.setValue(y);
      current = y;
    },
  };
}

/** The offsets that lists reported last; every bar of one kind reads the same pair. */
export function createScrollPair() {
  const [header, tab] = [createOffset(), createOffset()];
  return {
    header,
    tab,
    reset() {
      header.set(0);
      tab.set(0);
    },
  };
}

export type ScrollPair = ReturnType<typeof createScrollPair>;

/** A pull past the top of the list counts as being at its top. */
const fromTop = (value: Animated.Value) =>
  value.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolateLeft: 'clamp' });

/**
 * Positions of a header and of the tab bar below it. They follow the changes of the scroll offset,
 * not the offset itself, so that the bars come back as soon as the user scrolls up, wherever the
 * list stands. Nothing moves while a screen reader is on.
 */
export function useCollapsingHeader(pair: ScrollPair, headerHeight: number, hidesTabBar: boolean) {
  const { top: topInset } = useSafeAreaInsets();
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();

  const isPhoneWithInset = !isTablet && topInset > 0;
  const tabBarTravel = isPhoneWithInset ? metrics.tabBarDiffClamp : metrics.tabBarHeight;
  const travel = headerHeight + tabBarTravel - (hidesTabBar ? 0 : metrics.tabBarHeight);

  // A position remembers how far it has moved, so it may only be created anew when its range
  // changes.
  const positions = useMemo(
    () => ({
      headerTop: Animated.diffClamp(Animated.multiply(fromTop(pair.header.value), -1), -travel, 0),
      tabBarTop: Animated.diffClamp(
        Animated.subtract(headerHeight, fromTop(pair.tab.value)),
        -headerHeight - TAB_BAR_OVERHANG,
        headerHeight,
      ),
    }),
    [pair, headerHeight, travel],
  );

  useEffect(() => {
    if (isScreenReaderOn) pair.reset();
  }, [isScreenReaderOn, pair]);

  useEffect(() => pair.reset, [pair]);

  return {
    ...positions,
    setHeaderY: (next: NextOffset) => {
      if (!isScreenReaderOn) pair.header.set(next);
    },
    setTabY: (next: NextOffset) => {
      if (!isScreenReaderOn) pair.tab.set(next);
    },
    reset: pair.reset,
  };
}
