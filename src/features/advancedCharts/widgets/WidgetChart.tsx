import { StyleSheet } from 'react-native';

import { Loader } from '@/components/feedback/Loader';

import type { ChartPageEvent, WidgetLayoutState } from '../pageTypes';
import { AdvancedChartingScreen } from '../screens/AdvancedChartingScreen';

type WidgetChartProps = {
  widgetId: string;
  /** None while it is looked up. */
  chartData: WidgetLayoutState | undefined;
  /** It takes what is chosen in sheets, and answers an export. */
  isActive: boolean;
  isMiniView?: boolean;
  onEvent?: (event: ChartPageEvent) => void;
};

/** The chart's screen as card and full view show it. */
export function WidgetChart({ widgetId, isActive, ...chart }: WidgetChartProps) {
  if (!chart.chartData) return <Loader style={styles.fill} />;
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
