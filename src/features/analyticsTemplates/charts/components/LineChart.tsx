import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { type ChartHandle, ChartWebView } from '@/features/charts/components/ChartWebView';
import { useThemeName } from '@/hooks/useThemeName';
import { metrics } from '@/theme/metrics';

import { chartProperties } from '../chartProperties';
import type { AnalyticChartSeries } from '../lines';
import { ChartTitle } from './ChartTitle';

type LineChartProps = {
  series: readonly AnalyticChartSeries[];
  title?: string;
  /** Lays all years over one, from January to December. */
  isSeasonal?: boolean;
};

const LINE = { lineWidth: 3, lineStyle: 0 } as const;
const BAND = { lineWidth: 1, lineStyle: 3 } as const;

/** Lines over time, below their legend. */
export function LineChart({ series, title, isSeasonal = false }: LineChartProps) {
  const chart = useRef<ChartHandle>(null);
  // The page is empty after each load, as after a change of theme.
  const [loads, setLoads] = useState(0);
  const isDarkTheme = useThemeName() === 'dark';

  useEffect(() => {
    if (loads === 0) return;
    chart.current?.removeAllSeries();
    for (const { mediumDescription, color, data, isBand } of series) {
      chart.current?.addSeries({ id: mediumDescription, color, data, ...(isBand ? BAND : LINE) });
    }
  }, [loads, series]);

  return (
    <View style={styles.fill}>
      <ChartTitle>{title}</ChartTitle>
      <View style={styles.legend} testID="chart-legend">
        {series.map(({ mediumDescription, color, isBand }) => (
          <View key={mediumDescription} style={styles.entry}>
            <View style={[styles.sample, isBand && styles.thin, { backgroundColor: color }]} />
            <Text type="small">{mediumDescription}</Text>
          </View>
        ))}
      </View>
      <ChartWebView
        ref={chart}
        CustomChartProperties={chartProperties(isDarkTheme)}
        backgroundColor="panel"
        isDOE={isSeasonal}
        isOTF={!isSeasonal}
        onLoadEnd={() => setLoads((count) => count + 1)}
        style={styles.fill}
        testID="line-chart"
      />
    </View>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 20,
    rowGap: 3,
    marginVertical: step,
    marginHorizontal: 2 * step,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sample: { width: 14, height: 4, borderRadius: 2 },
  thin: { height: 2 },
});
