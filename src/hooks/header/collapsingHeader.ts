import { useEffect, useMemo } from 'react';
import { Animated } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { metrics } from '@/theme/metrics';

import { useAccessibility } from '../accessibility/useAccessibility';
import { useTabletContext } from '../context/useTabletContext';

/** How far the tab bar stays above the top edge while it is hidden. */
const TAB_BAR_OVERHANG = 20;

/** The offsets that lists reported last; every bar of one kind reads the same pair. */
export type ScrollPair = { header: Animated.Value; tab: Animated.Value };

export const createScrollPair = (): ScrollPair => ({
  header: new Animated.Value(0),
  tab: new Animated.Value(0),
});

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

  // A position remembers how far it has moved: it may only start over when its range changes.
  const positions = useMemo(
    () => ({
      headerTop: Animated.diffClamp(Animated.multiply(fromTop(pair.header), -1), -travel, 0),
      tabBarTop: Animated.diffClamp(
        Animated.subtract(headerHeight, fromTop(pair.tab)),
        -headerHeight - TAB_BAR_OVERHANG,
        headerHeight,
      ),
    }),
    [pair, headerHeight, travel],
  );

  const reset = () => {
    pair.header.setValue(0);
    pair.tab.setValue(0);
  };

  useEffect(() => {
    if (isScreenReaderOn) {
      pair.header.setValue(0);
      pair.tab.setValue(0);
    }
  }, [isScreenReaderOn, pair]);

  useEffect(
    () => () => {
      pair.header.setValue(0);
      pair.tab.setValue(0);
    },
    [pair],
  );

  return {
    ...positions,
    setHeaderY: (y: number) => {
      if (!isScreenReaderOn) pair.header.setValue(y);
    },
    setTabY: (y: number) => {
      if (!isScreenReaderOn) pair.tab.setValue(y);
    },
    reset,
  };
}
