import { ScrollView, StyleSheet, View } from 'react-native';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { useListInsets } from '@/features/reports/useListInsets';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { formatCount } from '@/utils/formatCount';

import { useUpstreamCounts } from '../useUpstreamData';
import { dataSetTab, type DataSetTabProps } from './dataSetTab';
import { WholeDataSetNote } from './WholeDataSetNote';

/** The number of rows of each table in the data set. */
function Summary({ dataSet }: DataSetTabProps) {
  const styles = useThemeStyle(styleCreator);
  const { contentStyle } = useListInsets(true);
  const { countData, hasFailed, retry } = useUpstreamCounts(dataSet);

  if (hasFailed) return <FailedLoad onRetry={retry} testId="widget-Market-Price-error" />;
  if (countData === undefined) return <Loader style={styles.loader} />;
  if (countData === null) return <FailedLoad onRetry={retry} testId="grid-tab-error" />;

  return (
    <ScrollView contentContainerStyle={contentStyle}>
      <WholeDataSetNote />
      <PanelView style={styles.card} testId="upstream-summary">
        {countData.map(({ name, count }, index) => (
          <View key={name} accessible style={[styles.line, index > 0 && styles.ruled]}>
            <Text style={styles.name}>{name}</Text>
            <Text isBold style={styles.count}>
              {formatCount(count)}
            </Text>
          </View>
        ))}
      </PanelView>
    </ScrollView>
  );
}

export const UpstreamDataSummary = dataSetTab(Summary);

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    card: { paddingHorizontal: 2 * metrics.gridStep },
    line: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2 * metrics.gridStep },
    ruled: { borderTopWidth: 0.75, borderTopColor: colors.border2 },
    name: { flex: 0.6, fontSize: 16 },
    count: { flex: 0.4, fontSize: 16, textAlign: 'right' },
  });
