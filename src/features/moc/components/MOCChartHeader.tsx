import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import type { MOCWindowView } from '../days';

type MOCChartHeaderProps = {
  market: string | undefined;
  /** The day as it is to be shown. */
  date: string;
  /** Adds the region and the times of the window. */
  metadata?: MOCWindowView | null;
  /** Without it there is no menu button. */
  onContextMenuPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Names the market and the day of the orders below. */
export function MOCChartHeader({
  market,
  date,
  metadata,
  onContextMenuPress,
  style,
}: MOCChartHeaderProps) {
  const colors = useAppColors();
  const { isPortrait } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const isFlat = !isPortrait && !isTablet;
  const times =
    metadata &&
    [metadata.Region, metadata.StartTimeDisplay, metadata.EndTimeDisplay]
      .filter(Boolean)
      .join(' - ');

  return (
    <View style={[styles.header, isFlat && styles.row, style]}>
      {Boolean(market) && (
        <View style={styles.row}>
          <Text
            isBold
            isHeaderView
            brandColor="headText"
            style={styles.name}
            testId="header-market-name"
          >
            {market}
          </Text>
          {onContextMenuPress && (
            <Icon
              accessibilityLabel={t('moc.marketActivity.options.title')}
              color={colors.label}
              hitSlop={metrics.hitSlopExtraSmall}
              name="Tavrin/context_menu"
              onPress={onContextMenuPress}
              size={20}
              testId="moc-options"
            />
          )}
        </View>
      )}
      <Text brandColor="fadeText" style={styles.date} testId="header-date">
        {times ? `${date}${isFlat ? '  ' : '\n'}${times}` : date}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingVertical: metrics.gridStep },
  row: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
  name: { flexShrink: 1, fontSize: 16 },
  date: { fontSize: 12, lineHeight: 16 },
});
