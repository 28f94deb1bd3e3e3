import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { YIcon } from '@/components/pictures/YIcon';
import { Text } from '@/components/text/Text';
import { hasValue, isNotAccounted, type PriceText } from '@/records/prices/values';
import { metrics } from '@/theme/metrics';

export type SymbolPriceValueProps = {
  children: PriceText;
  /** The price with all its digits; a tap switches between it and the short one. */
  priceOriginalValue?: PriceText;
  isShowYIndicator?: boolean;
  /** The row around it says the price. */
  isSpokenByRow?: boolean;
  yIndicatorSize?: 'small' | 'medium';
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<TextStyle>;
};

const NOTHING = '-';
/**
 * Enough for six digits and a currency, because a price that is broken between two digits could be
 * misread.
 */
const MAX_WIDTH = 20 * metrics.gridStep;

/** A price, shortened until it is tapped. A "y" marks a price that is not today's. */
export function SymbolPriceValue({
  children: price,
  priceOriginalValue,
  isShowYIndicator = false,
  isSpokenByRow = false,
  yIndicatorSize,
  containerStyle,
  style,
}: SymbolPriceValueProps) {
  const [isFullPrice, setIsFullPrice] = useState(false);
  const hasYIcon = isShowYIndicator && !isNotAccounted(price);
  const shown = isFullPrice && hasValue(priceOriginalValue) ? priceOriginalValue : price;

  return (
    <View style={[styles.row, containerStyle]}>
      <Text
        containerStyle={
          hasYIcon && (yIndicatorSize === 'small' ? styles.besideSmallIcon : styles.besideIcon)
        }
        ellipsizeMode="tail"
        importantForAccessibility={isSpokenByRow ? 'no-hide-descendants' : 'yes'}
        numberOfLines={2}
        onPress={() => setIsFullPrice(!isFullPrice)}
        style={[styles.price, style]}
        testId="price-value"
      >
        {hasValue(shown) ? shown : NOTHING}
      </Text>
      {hasYIcon && <YIcon size={yIndicatorSize} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  price: { textAlign: 'right' },
  besideIcon: { maxWidth: MAX_WIDTH, marginRight: metrics.gridStep },
  besideSmallIcon: { maxWidth: MAX_WIDTH, marginRight: 0.5 * metrics.gridStep },
});
