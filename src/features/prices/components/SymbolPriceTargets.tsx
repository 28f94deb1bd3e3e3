import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { getWrittenPrice, type PriceText } from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type SymbolPriceTargetsProps = {
  upPrice: PriceText;
  downPrice: PriceText;
  isCompactStyle?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The highest and the lowest price of an assessment. */
export function SymbolPriceTargets({
  upPrice,
  downPrice,
  isCompactStyle = false,
  style,
}: SymbolPriceTargetsProps) {
  const styles = useThemeStyle(styleCreator);
  const text = [styles.text, isCompactStyle && styles.compactText];

  return (
    <View style={[styles.block, { gap: isCompactStyle ? 4 : 8 }, style]}>
      <View style={styles.line}>
        <Icon color={styles.icon.color} name="Tavrin/arrow-with-line" size={12} />
        <Text numberOfLines={1} style={text} testId="symbol-upPrice">
          {getWrittenPrice(upPrice)}
        </Text>
      </View>
      <View style={styles.line}>
        <Icon
          color={styles.icon.color}
          name="Tavrin/arrow-with-line"
          size={12}
          style={styles.turned}
        />
        <Text numberOfLines={1} style={text} testId="symbol-downPrice">
          {getWrittenPrice(downPrice)}
        </Text>
      </View>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    block: { paddingRight: 2 * metrics.gridStep },
    line: { flexDirection: 'row', alignItems: 'center', gap: 0.75 * metrics.gridStep },
    icon: { color: colors.fadeText },
    turned: { transform: [{ rotate: '180deg' }] },
    text: { fontSize: 16, color: colors.lightGray },
    compactText: { fontSize: 14 },
  });
