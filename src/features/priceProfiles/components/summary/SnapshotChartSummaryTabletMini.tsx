import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

import {
  type SnapshotHeaderProps,
  SnapshotPrice,
  SnapshotSparkline,
  SnapshotSymbol,
} from './SnapshotParts';

/** The same for the small card of the widget. */
export function SnapshotChartSummaryTabletMini({
  profileId,
  metadata,
  chartData,
  searchSymbol,
  applyPadding = true,
}: SnapshotHeaderProps) {
  return (
    <View style={[styles.block, applyPadding && styles.inset]}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text isHeaderView isBold style={styles.description}>
            {metadata.Description}
          </Text>
          <SnapshotSymbol metadata={metadata} searchSymbol={searchSymbol} />
        </View>
        <View style={styles.price}>
          <SnapshotPrice metadata={metadata} />
        </View>
      </View>
      <SnapshotSparkline
        chartData={chartData}
        height={116}
        metadata={metadata}
        profileId={profileId}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: 2 * metrics.gridStep },
  inset: { paddingHorizontal: 2 * metrics.gridStep },
  row: { flexDirection: 'row', gap: 2 * metrics.gridStep },
  texts: { flex: 1, gap: metrics.gridStep },
  description: { fontSize: 20, lineHeight: 26 },
  price: { alignItems: 'flex-end', gap: metrics.gridStep },
});
