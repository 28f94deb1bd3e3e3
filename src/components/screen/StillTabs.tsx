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
  /** The key of the tab whose page is shown; the first one's unless there is such a tab. */
  chosen: string | undefined;
  onChoose: (key: string) => void;
};

/** A strip of tabs without a pager. It does not move, and its owner draws the chosen page. */
export function StillTabs({ routes, chosen, onChoose, ...strip }: StillTabsProps) {
  const place = routes.findIndex(({ key }) => key === chosen);
  const index = Math.max(place, 0);
  // The tabs derive their animations from it.
  const position = useMemo(() => new Animated.Value(index), [index]);
  return (
    <View style={styles.room}>
      <TabBar
        {...strip}
        hideUnfocused={false}
        isAnimated={false}
        jumpTo={onChoose}
        position={position}
        state={{ index, routes }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ room: { zIndex: 1, height: metrics.tabBarHeight } });
