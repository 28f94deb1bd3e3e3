import { Animated, StyleSheet } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { useWatchlistHeaderAnimation } from '@/hooks/header/useWatchlistHeaderAnimation';
import type { ListViewType } from '@/hooks/useListViewType';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { trackTabletViewAnalyticsUsage } from '@/services/usage/filterEvents';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Switcher, type SwitcherItem } from '../inputs/Switcher';

type ListSwitchBarProps = {
  viewType: ListViewType;
  onChange: (viewType: ListViewType) => void;
  paddingTop: number;
  /** Follows the collapsing header. */
  isAnimated: boolean;
  /** The header of the price profile instead of the main one. */
  isPriceProfile: boolean;
};

const OPTIONS: SwitcherItem<ListViewType>[] = [
  { key: 'grid', icon: 'Tavrin/grid1', accessibilityLabel: 'grid mode' },
  { key: 'list', icon: 'Tavrin/grid2', accessibilityLabel: 'list mode' },
];

/** The list or grid switch over the top of a tablet's list. */
export function ListSwitchBar({
  viewType,
  onChange,
  paddingTop,
  isAnimated,
  isPriceProfile,
}: ListSwitchBarProps) {
  const styles = useThemeStyle(styleCreator);
  const [isScreenReaderOn] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();
  const main = useHeaderAnimation();
  const priceProfile = usePriceProfileHeaderAnimation();
  const watchlist = useWatchlistHeaderAnimation();

  const handleChange = ({ key }: SwitcherItem<ListViewType>) => {
    onChange(key);
    trackTabletViewAnalyticsUsage('widget_view', `${key}_view`);
    main.resetAnimatedValues();
    priceProfile.resetAnimatedValues();
    watchlist.resetAnimatedValues();
  };

  const headerTop = isPriceProfile
    ? priceProfile.headerTopPositionPriceProfile
    : main.headerTopPosition;
  const offlineBar = isOfflineMode && !isScreenReaderOn ? metrics.offlineBarHeight : 0;

  return (
    <Animated.View
      style={[
        styles.bar,
        !isScreenReaderOn && styles.floating,
        { paddingTop: paddingTop + offlineBar },
        isAnimated && { marginTop: headerTop },
      ]}
    >
      <Switcher activeItemKey={viewType} items={OPTIONS} onActiveItemChange={handleChange} />
    </Animated.View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    bar: { alignItems: 'center', paddingBottom: metrics.gridStep },
    floating: {
      position: 'absolute',
      top: 0,
      width: '100%',
      zIndex: 1,
      backgroundColor: colors.background,
    },
  });
