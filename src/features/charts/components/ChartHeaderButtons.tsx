import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

type ChartHeaderButtonsProps = {
  /** Without it there is only the menu. */
  onAddToWatchlist?: () => void;
  onOpenMenu: () => void;
};

/** No extra at the sides: the icons have padding there, and more would reach past the screen. */
const hitSlop = { top: 2 * metrics.gridStep, bottom: 2 * metrics.gridStep };

/** The right side of the header, above a chart and above its grid. */
export function ChartHeaderButtons({ onAddToWatchlist, onOpenMenu }: ChartHeaderButtonsProps) {
  const icon = { color: useAppColors().link, hitSlop, size: 20, style: styles.icon };
  const { hasWatchListAccess } = useSelector(getUserFlags);
  return (
    <View style={styles.row}>
      {hasWatchListAccess && onAddToWatchlist && (
        <Icon
          {...icon}
          accessibilityLabel="Add to watchlist"
          name="Tavrin/plus"
          onPress={onAddToWatchlist}
          testId="ac-watchlist-button"
        />
      )}
      <Icon
        {...icon}
        accessibilityLabel="actions"
        name="Tavrin/context_fill_icon"
        onPress={onOpenMenu}
        testId="ac-context-menu-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { paddingHorizontal: 2 * metrics.gridStep },
});
