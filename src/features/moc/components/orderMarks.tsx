import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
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

/** Explains the marks. */
export function MOCOrderTypeLegend({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.legend, style]}>
      {[OrderType.Bid, OrderType.Offer, 'Implied'].map((type) => (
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
          <Text>{type}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { justifyContent: 'space-between', width: 16, height: 16 },
  bar: { height: 2 },
  legend: { flexDirection: 'row', justifyContent: 'center', gap: 3 * metrics.gridStep },
  item: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
  pair: { flexDirection: 'row', gap: 4 },
});
