import { type ReactNode, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import { useScreenName } from '@/hooks/accessibility/useScreenName';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHasDeviceNotch } from '@/hooks/device/useHasDeviceNotch';
import { useHasDynamicIslandNotch } from '@/hooks/device/useHasDynamicIslandNotch';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { useWatchlistHeaderAnimation } from '@/hooks/header/useWatchlistHeaderAnimation';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';
import { landscapeRight } from './stackHeaderStyles';

export type ScreenHeaderProps = {
  headerTitle?: string;
  headerLeft?: ReactNode;
  headerRight?: ReactNode;
  headerShown?: boolean;
  /** Follows the price-profile positions instead of the main ones. */
  isPriceProfile?: boolean;
  /**
   * Separates the header from its screen, unless the screen has tabs below it, which do that
   * themselves.
   */
  hasShadow?: boolean;
};

/** The collapsing header bar that screens draw over their content. */
export function ScreenHeader({
  headerTitle,
  headerLeft,
  headerRight,
  headerShown = true,
  isPriceProfile = false,
  hasShadow = false,
}: ScreenHeaderProps) {
  const styles = useThemeStyle(styleCreator);
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const hasNotch = useHasDeviceNotch();
  const hasIsland = useHasDynamicIslandNotch();
  const height = useHeaderHeight({ isHeader: true, withTabBar: false });
  const { headerTopPosition } = useHeaderAnimation();
  const { headerTopPositionPriceProfile } = usePriceProfileHeaderAnimation();
  // Used here so that leaving the screen resets the watchlist's header, too.
  useWatchlistHeaderAnimation();
  useScreenName(headerTitle);

  // Sides of one width keep the title in the centre. A long one takes what the narrow side can spare.
  const [leftWidth, setLeftWidth] = useState(0);
  const [rightWidth, setRightWidth] = useState(0);

  if (!headerShown) return null;

  const isFlat = isLandScape && !isTablet;
  const paddingTop = hasNotch && !isFlat ? height / 2 : 0;
  const sideWidth = Math.max(leftWidth, rightWidth);
  const getSide = (width: number) => [
    styles.side,
    // So much that nothing is left for the title: browsers cut a text that lacks a part of a pixel.
    { flexBasis: sideWidth, minWidth: width, flexShrink: width < sideWidth ? 100_000 : 0 },
  ];

  return (
    <Animated.View
      style={[
        styles.container,
        { top: isPriceProfile ? headerTopPositionPriceProfile : headerTopPosition },
      ]}
    >
      <View style={[styles.row, hasShadow && styles.shadowed, { height, paddingTop }]}>
        <View style={getSide(leftWidth)}>
          <View
            onLayout={(event) => setLeftWidth(getWidth(event))}
            style={[styles.slot, styles.left, hasNotch && isLandScape && styles.besideNotch]}
          >
            {headerLeft}
          </View>
        </View>
        <Text
          isHeaderView
          accessibilityLabel={headerTitle}
          numberOfLines={1}
          style={[styles.title, hasIsland && isIOS && styles.belowIsland]}
          testId="screen-header"
        >
          {headerTitle}
        </Text>
        <View style={getSide(rightWidth)}>
          <View
            onLayout={(event) => setRightWidth(getWidth(event))}
            style={[styles.slot, styles.right, isLandScape && landscapeRight]}
          >
            {headerRight}
          </View>
        </View>
      </View>
    </Animated.View>
  );
}

const getWidth = ({ nativeEvent }: LayoutChangeEvent) => Math.ceil(nativeEvent.layout.width);

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { position: 'absolute', zIndex: 2, width: '100%' },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
      backgroundColor: colors.panel,
    },
    shadowed: { boxShadow: `0 4px 4px ${colors.shadow1}` },
    // No padding: it would widen one side and push the title off the centre.
    side: { flexGrow: 1 },
    slot: { flexDirection: 'row', alignItems: 'center', height: 40 },
    left: { alignSelf: 'flex-start' },
    besideNotch: { paddingLeft: 5 * metrics.gridStep },
    title: {
      flexShrink: 1,
      fontFamily: isIOS ? fonts.bold : fonts.regular,
      fontSize: 16,
      textAlign: 'center',
      color: colors.headText,
    },
    belowIsland: { paddingTop: 15 },
    // Wider than its side, if need be, until that has learnt its width.
    right: { alignSelf: 'flex-end', marginLeft: -10 * metrics.gridStep },
  });
