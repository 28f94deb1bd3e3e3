import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import type { Calculation } from '@/records/series/types';
import { metrics } from '@/theme/metrics';

import { useCalculationDate } from '../useCalculationDate';

/** The name of a saved calculation, and its date. */
export function CalculationLines({ item }: { item: Calculation }) {
  return (
    <View style={styles.lines}>
      <Text numberOfLines={1} testId="calculation-name" type="header">
        {item.name}
      </Text>
      <Text brandColor="fadeText" numberOfLines={1} style={styles.date}>
        {useCalculationDate(item)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { flexShrink: 1 },
  date: { marginTop: metrics.gridStep / 2, fontSize: 12 },
});
