import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/**
 * For a block that rows scroll under: covers them, also in the gap that is left below the tabs, on
 * tablets always and elsewhere while the tabs move.
 */
export const getCover = ({ background }: Palette) => ({
  backgroundColor: background,
  boxShadow: `0 -${metrics.tabBarHeight}px ${background}`,
});

type BelowHeaderProps = {
  children: ReactNode;
  /** In a price profile, which has a header of its own: where its bars end. */
  profileBars?: number;
};

/** A container that floats over a feed, below the visible part of the header and the tabs. */
export function BelowHeader({ children, profileBars }: BelowHeaderProps) {
  const { headerTopPosition } = useHeaderAnimation();
  const { headerTopPositionPriceProfile } = usePriceProfileHeaderAnimation();
  const mainBars = useHeaderHeight();
  const height = profileBars ?? mainBars;
  const position = profileBars === undefined ? headerTopPosition : headerTopPositionPriceProfile;
  const top = position.interpolate({
    inputRange: [-height, 0],
    outputRange: [0, height],
    extrapolate: 'clamp',
  });

  return (
    <Animated.View pointerEvents="box-none" style={[styles.layer, { top }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', right: 0, left: 0, zIndex: 1 },
});
