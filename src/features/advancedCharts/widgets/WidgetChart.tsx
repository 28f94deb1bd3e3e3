import { StyleSheet } from 'react-native';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';

import type { ChartPageEvent, WidgetLayoutState } from '../pageTypes';
import { AdvancedChartingScreen } from '../screens/AdvancedChartingScreen';

type WidgetChartProps = {
  widgetId: string;
  /** Absent while it is being loaded. */
  chartData: WidgetLayoutState | undefined;
  /** Loads it again after a failure. */
  onRetry: (() => void) | undefined;
  /** Whether selections made in sheets, and requests for an export, are for this chart. */
  isActive: boolean;
  isMiniView?: boolean;
  onEvent?: (event: ChartPageEvent) => void;
};

/** The screen of the chart, as card and full view show it. */
export function WidgetChart({ widgetId, isActive, onRetry, ...chart }: WidgetChartProps) {
  if (!chart.chartData)
    return onRetry ? <FailedLoad onRetry={onRetry} /> : <Loader style={styles.fill} />;
  return (
    <AdvancedChartingScreen
      {...chart}
      fromWs
      isActiveWidget={isActive}
      isChartVisible={isActive}
      showBottomPadding={false}
      widgetTabData={{ widgetId }}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
