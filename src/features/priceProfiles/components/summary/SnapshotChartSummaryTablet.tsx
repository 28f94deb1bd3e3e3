import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

import {
  type SnapshotHeaderProps,
  SnapshotPrice,
  SnapshotSparkline,
  SnapshotSymbol,
} from './SnapshotParts';

/** The price at the head of a snapshot widget, on tablets. */
export function SnapshotChartSummaryTablet({
  profileId,
  metadata,
  chartData,
  searchSymbol,
  applyPadding = true,
}: SnapshotHeaderProps) {
  return (
    <View style={[styles.block, applyPadding && styles.inset]}>
      <Text isHeaderView isBold style={styles.description}>
        {metadata.Description}
      </Text>
      <View style={styles.row}>
        <View style={styles.texts}>
          <SnapshotSymbol metadata={metadata} searchSymbol={searchSymbol} />
          <SnapshotPrice metadata={metadata} />
        </View>
        <SnapshotSparkline
          chartData={chartData}
          height={166}
          metadata={metadata}
          profileId={profileId}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { minHeight: 188, marginBottom: 2 * metrics.gridStep },
  inset: { paddingHorizontal: 2 * metrics.gridStep },
  description: { fontSize: 20, lineHeight: 26 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  texts: {
    gap: metrics.gridStep,
    paddingTop: metrics.gridStep,
    paddingRight: 3 * metrics.gridStep,
  },
});
