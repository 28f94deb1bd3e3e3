import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getBooleanValue } from '@/store/settings/selectors';
import { SettingsKeys, type SymbolsViewMode } from '@/store/settings/settingsKeys';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';

export type ScreenModeSwitcherProps = {
  /** How the list is shown now. */
  value: SymbolsViewMode;
  /** The symbols of the list, which preview the other modes. */
  data: readonly { Symbol: string }[];
  handleSetViewMode: (mode: SymbolsViewMode) => void;
  style?: StyleProp<ViewStyle>;
};

const names = {
  default: 'watchlist.watchlistOptions.default',
  table: 'watchlist.watchlistOptions.table',
  chart: 'watchlist.watchlistOptions.chart',
  compact: 'watchlist.watchlistOptions.compact',
  tile: 'watchlist.watchlistOptions.tile',
} as const;

const isFullScreenTable = getBooleanValue(SettingsKeys.fullScreenTable);

/** Names the view mode of a list of symbols and opens the choice of modes. */
export function ScreenModeSwitcher({
  value,
  data,
  handleSetViewMode,
  style,
}: ScreenModeSwitcherProps) {
  const colors = useAppColors();
  const isHidden = useSelector(isFullScreenTable);
  if (isHidden) return null;

  const showOptions = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WatchListOptions,
      params: { data, viewMode: value, handleSetViewMode },
    });

  return (
    <View style={[styles.row, style]}>
      <Text accessible={false} brandColor="label">
        {t('search.subMenu.title')}
      </Text>
      <Text accessible={false} isBold>
        {Object.hasOwn(names, value) && t(names[value])}
      </Text>
      {data.length > 0 && (
        <Icon
          accessibilityLabel={`${value} display options`}
          color={colors.link}
          containerStyle={styles.button}
          hitSlop={metrics.hitSlopExtraSmall}
          name="Tavrin/context_menu"
          onPress={showOptions}
          size={20}
          testId="display-options-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  button: { marginLeft: metrics.gridStep },
});
