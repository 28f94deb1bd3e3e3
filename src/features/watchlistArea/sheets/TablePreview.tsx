import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PriceChange } from '@/features/prices/components/PriceChange';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import { hasValue } from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/** A picture of the table of prices, with its first and last column held in place. */
export function TablePreview({ rows }: { rows: readonly PriceSymbol[] }) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const menu = <Icon color={colors.label} name="Tavrin/context_menu" size={15} />;
  const title = (name: 'name' | 'symbol' | 'chg') => (
    <Text isBold style={styles.fill}>
      {t(`watchlist.watchlistOptions.grid.${name}`)}
    </Text>
  );

  return (
    <View style={styles.panel}>
      <View style={[styles.row, styles.head]}>
        <View style={[styles.cell, styles.first]}>
          <Icon color={colors.link} name="Tavrin/sort" size={15} />
          {title('name')}
          {menu}
        </View>
        <View style={[styles.cell, styles.middle]}>{title('symbol')}</View>
        <View style={[styles.cell, styles.last]}>
          {title('chg')}
          {menu}
        </View>
      </View>
      {rows.map((row, position) => (
        <View key={position} style={styles.row}>
          <View style={[styles.cell, styles.first]}>
            <Text numberOfLines={1}>{row.Description}</Text>
          </View>
          <View style={[styles.cell, styles.middle]}>
            <Text numberOfLines={1}>{row.Symbol}</Text>
          </View>
          <View style={[styles.cell, styles.last]}>
            {hasValue(row.DeltaPrice) ? (
              <PriceChange changeValue={row.DeltaPrice} />
            ) : (
              <Text brandColor="orange">-</Text>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    panel: { overflow: 'hidden', borderRadius: metrics.gridStep, backgroundColor: colors.panel },
    row: { flexDirection: 'row', height: 32 },
    head: {
      height: 48,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.label,
    },
    cell: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      paddingHorizontal: metrics.gridStep,
    },
    first: { flex: 1, borderRightWidth: 1, borderRightColor: colors.fadeLine },
    middle: { width: 105 },
    last: { width: 96, borderLeftWidth: 1, borderLeftColor: colors.fadeLine },
  });
