import { useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { metrics } from '@/theme/metrics';

import { TabBar } from './TabBar';
import type { TabBarProps, TabRoute } from './tabBarTypes';

type StillTabsProps = Pick<
  TabBarProps,
  'descriptors' | 'showBottomLine' | 'useDefaultColor' | 'alwaysAccessible'
> & {
  routes: readonly TabRoute[];
  index: number;
  onIndexChange: (index: number) => void;
};

/** A strip of tabs without a pager. It does not move, and its owner draws the chosen page. */
export function StillTabs({ routes, index, onIndexChange, ...strip }: StillTabsProps) {
  // The tabs derive their animations from it.
  const position = useMemo(() => new Animated.Value(index), [index]);
  return (
    <View style={styles.room}>
      <TabBar
        {...strip}
        hideUnfocused={false}
        isAnimated={false}
        jumpTo={(key) => onIndexChange(routes.findIndex((route) => route.key === key))}
        position={position}
        state={{ index, routes }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ room: { zIndex: 1, height: metrics.tabBarHeight } });
