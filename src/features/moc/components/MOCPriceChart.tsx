import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { HighChartWebView } from '@/components/pictures/HighChartWebView';
import { useThemeName } from '@/hooks/useThemeName';
import { getPreferences } from '@/store/user/getPreferences';
import { getSeriesColors } from '@/theme/colors';
import { CustomHighChartProperties } from '@/utils/highchartProperties';
import { getUserOffset, getZoneName } from '@/utils/zoneOffsets';

import { type MOCWindowView, readUpdateTime } from '../days';
import { colorSeries, getStripSeries } from '../series';
import type { MOCStrip } from '../types';

type MOCPriceChartProps = {
  /** The page starts without it, and draws the chart when it arrives. */
  strip?: MOCStrip;
  /** "MM/DD/YYYY". */
  date: string;
  metadata: MOCWindowView | null;
};

/** Shows how the bids and offers for one strip have converged. */
export function MOCPriceChart({ strip, date, metadata }: MOCPriceChartProps) {
  const theme = useThemeName();
  const preferences = useSelector(getPreferences);

  const day = readUpdateTime(date);

  const plotOptions =
    strip &&
    CustomHighChartProperties({
      type: 'MOC',
      isDarkTheme: theme === 'dark',
      chartProps: {
        strip: strip.Strip,
        userOffset: getUserOffset(preferences, day) / 60,
        clientTimeZone: getZoneName(preferences, day),
        series: colorSeries(getStripSeries(strip), getSeriesColors(theme)),
        selectedDate: date,
        marketData: metadata,
      },
    });
  return <HighChartWebView plotOptions={plotOptions} style={styles.chart} />;
}

const styles = StyleSheet.create({ chart: { flex: 1, minHeight: 240 } });
