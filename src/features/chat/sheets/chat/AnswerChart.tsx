import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { type ChartHandle, ChartWebView } from '@/features/charts/components/ChartWebView';
import { useAppColors } from '@/hooks/useAppColors';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { checkAccess } from '@/services/menu/access';
import { metrics } from '@/theme/metrics';

import type { ChatChartData } from '../../chatPageTypes';

/** In landscape on a phone, the legend and the axis would leave no space for the line. */
const MIN_HEIGHT = 180;

/** The chart of the price in an answer. */
export function AnswerChart({ chartData }: { chartData: ChatChartData }) {
  const chart = useRef<ChartHandle>(null);
  const [loads, setLoads] = useState(0);
  const color = useAppColors().butterflyBlue;
  const { height } = useWindowDimensions();
  const { mediumDescription: id, data } = chartData;

  useEffect(() => {
    if (loads === 0) return;
    chart.current?.removeAllSeries();
    chart.current?.addSeries({ id, color, data, lineWidth: 1, lineStyle: 3 });
  }, [loads, id, color, data]);

  const openCharting = () => {
    const symbol = id.split('-')[0].trim();
    if (!symbol || !checkAccess(MAIN_ROUTES.AdvancedCharting)) return;
    // The chat comes back when the chart is closed.
    NavigationService.getOverlayManager()?.updateParams(Overlays.VaveZESheet, {
      ground: NavigationService.getCurrentRoute()?.key,
    });
    NavigationService.navigate(MAIN_ROUTES.AdvancedCharting, { symbol });
  };

  return (
    <View style={styles.block} testID="chat-chart">
      <Text type="small">{id}</Text>
      <ChartWebView
        backgroundColor="panel"
        onLoadEnd={() => setLoads((count) => count + 1)}
        ref={chart}
        style={{ height: Math.max(height / 4, MIN_HEIGHT) }}
      />
      <Text color={color} containerStyle={styles.link} onPress={openCharting}>
        {t('chat.viewInAdvChart')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    marginTop: metrics.gridStep,
    gap: metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
  },
  link: { alignSelf: 'flex-end', paddingVertical: metrics.gridStep },
});
