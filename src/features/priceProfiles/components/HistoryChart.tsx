import { useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { SwipeBlockResponder } from '@/components/touch/SwipeBlockResponder';
import { type ChartHandle, ChartWebView } from '@/features/charts/components/ChartWebView';
import type { ChartSeries } from '@/features/prices/selectors';
import { useThemeName } from '@/hooks/useThemeName';
import { getSeriesColors } from '@/theme/colors';

type HistoryChartProps = {
  series: readonly ChartSeries[];
  style?: StyleProp<ViewStyle>;
  /** Lets all touches pass through the chart. */
  blockInteractions?: boolean;
};

/** Price histories in the colours of the theme. */
export function HistoryChart({ series, style, blockInteractions = false }: HistoryChartProps) {
  const chart = useRef<ChartHandle>(null);
  const palette = getSeriesColors(useThemeName());

  const plot = () =>
    series.forEach(({ id, data }, index) => {
      const color = palette[index % palette.length] ?? '';
      // Only a single series gets a filled area, because areas would cover each other.
      const topColor = series.length === 1 ? `${color}40` : undefined;
      chart.current?.addSeries({ id, color, topColor, data });
    });

  // The price of today moves while its reader looks at it.
  useEffect(() => {
    for (const { id, data } of series) chart.current?.updateSeries(id, data);
  }, [series]);

  return (
    <View
      {...(!blockInteractions && SwipeBlockResponder.panHandlers)}
      accessible={false}
      style={style}
    >
      <ChartWebView
        backgroundColor="panel"
        blockInteractions={blockInteractions}
        onLoadEnd={plot}
        ref={chart}
        style={fill}
      />
    </View>
  );
}

const fill = { flex: 1 } as const;
