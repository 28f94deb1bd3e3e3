import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import plotPage from '@/../assets/pages/plot.html';
import { useThemeName } from '@/hooks/useThemeName';
import { t } from '@/i18n/t';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';
import { colors, getSeriesColors } from '@/theme/colors';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotOptions } from '@/utils/highchartProperties';

import { Loader } from '../feedback/Loader';
import type { PlotEvent, PlotPageFunctions } from './plotPageTypes';

export type HighChartWebViewProps = {
  /** The complete description of the chart, which is drawn anew whenever this changes. */
  plotOptions?: PlotOptions | AnalyticsChartOptions;
  /** With it, the legend of an analytics chart has controls for each series. */
  onEvent?: (event: PlotEvent) => void;
  style?: StyleProp<ViewStyle>;
};

/** A chart drawn by a local page from plot options. */
export function HighChartWebView({ plotOptions, onEvent, style }: HighChartWebViewProps) {
  const page = useRef<LocalPageHandle<PlotPageFunctions>>(null);
  // After the system has ended the page, it is loaded again without its chart.
  const [loads, setLoads] = useState(0);
  const theme = useThemeName();
  const title = t('priceProfile.tabLabels.priceProfile/chart');

  const draw = useEffectEvent((options: PlotOptions | AnalyticsChartOptions) => {
    const { panel, headText, border2, link } = colors[theme];
    page.current?.call('draw', options, {
      theme,
      colors: { background: panel, text: headText, grid: border2, link },
      palette: getSeriesColors(theme),
      texts: {
        title,
        reset: t('common.reset'),
        filter: t('filtersCommon.title'),
        options: t('analyticsTemplate.contextMenuOption.options'),
      },
      hasControls: Boolean(onEvent),
    });
  });
  useEffect(() => {
    if (loads > 0 && plotOptions) draw(plotOptions);
  }, [loads, plotOptions, theme]);

  return (
    <View style={style}>
      <LocalPage
        onLoadEnd={() => setLoads((count) => count + 1)}
        onMessage={onEvent}
        ref={page}
        source={plotPage}
        testID="plot"
        title={title}
      />
      {loads === 0 && <Loader style={StyleSheet.absoluteFill} />}
    </View>
  );
}
