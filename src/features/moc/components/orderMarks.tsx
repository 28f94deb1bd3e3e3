import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { metrics } from '@/theme/metrics';
import { getOrderTypeContentDesc } from '@/utils/accessibility';

import { OrderType } from '../types';

/** Red for a bid and green for an offer; a square for a firm order and bars for an implied one. */
export function MOCOrderTypeMark({ type, implied = false }: { type: string; implied?: boolean }) {
  const colors = useAppColors();
  const fill = { backgroundColor: type === OrderType.Bid ? colors.accent : colors.long };
  return (
    <View style={[styles.mark, !implied && fill]}>
      {implied && [0, 1, 2, 3].map((bar) => <View key={bar} style={[styles.bar, fill]} />)}
    </View>
  );
}

type MOCOrderTypeLegendProps = {
  /** Shows the types in the user's language, unlike the cards. */
  isTranslated?: boolean;
  style?: StyleProp<ViewStyle>;
};

const typeNames = [
  [OrderType.Bid, 'bid'],
  [OrderType.Offer, 'offer'],
  ['Implied', 'implied'],
] as const;

/** Explains the marks. */
export function MOCOrderTypeLegend({ isTranslated = false, style }: MOCOrderTypeLegendProps) {
  return (
    <View style={[styles.legend, style]}>
      {typeNames.map(([type, textKey]) => (
        <View
          key={type}
          accessible
          accessibilityLabel={getOrderTypeContentDesc(type)}
          accessibilityRole="image"
          style={styles.item}
        >
          {type === 'Implied' ? (
            <View style={styles.pair}>
              <MOCOrderTypeMark implied type={OrderType.Offer} />
              <MOCOrderTypeMark implied type={OrderType.Bid} />
            </View>
          ) : (
            <MOCOrderTypeMark type={type} />
          )}
          <Text>{isTranslated ? t(`moc.marketActivity.${textKey}`) : type}</Text>
        </View>
      ))}
    </View>
  );
}

/** The legend over the lower edge of a card, under which the orders fade out. */
export function MOCOrderTypeInfo() {
  const { background } = useAppColors();
  return (
    <View style={styles.band}>
      <LinearGradient
        colors={[`${background}00`, `${background}bb`, background]}
        style={styles.fade}
      />
      <MOCOrderTypeLegend isTranslated style={[styles.wrapped, { backgroundColor: background }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { justifyContent: 'space-between', width: 16, height: 16 },
  bar: { height: 2 },
  legend: { flexDirection: 'row', justifyContent: 'center', gap: 3 * metrics.gridStep },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
  },
  fade: { height: 48 },
  wrapped: { flexWrap: 'wrap', gap: metrics.gridStep, padding: metrics.gridStep },
  item: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
  pair: { flexDirection: 'row', gap: 4 },
});
