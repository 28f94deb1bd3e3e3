import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import chartPage from '@/../assets/pages/chart.html';
import { Loader } from '@/components/feedback/Loader';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import { t } from '@/i18n/t';
import { translator } from '@/i18n/translator';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';
import { getPreferences } from '@/store/user/getPreferences';
import type { ColorKey } from '@/theme/colors';
import { getDatePattern, getMonthNames } from '@/utils/dates';

import type {
  ChartPageFunctions,
  ChartPageSettings,
  ChartProperties,
  PlotPoint,
  ScaleMode,
  SeriesRequest,
} from '../chartPageTypes';

/** Changes a chart that is shown. Calls before `onLoadEnd` are lost. */
export type ChartHandle = {
  addSeries: (series: SeriesRequest) => void;
  updateSeries: (id: string, data: readonly PlotPoint[]) => void;
  removeSeries: (id: string) => void;
  removeAllSeries: () => void;
  setScaleMode: (mode: ScaleMode) => void;
};

export type ChartWebViewProps = {
  ref?: Ref<ChartHandle>;
  style?: StyleProp<ViewStyle>;
  /** Called each time the page has loaded, empty; another theme loads it anew. */
  onLoadEnd?: () => void;
  backgroundColor?: ColorKey;
  /** Lets all touches pass through the chart to the elements around it. */
  blockInteractions?: boolean;
  /** Lays the years of a series over each other. */
  isDOE?: boolean;
  /** Draws plain lines with the caller's own options. */
  isOTF?: boolean;
  /** Options of the two kinds above, in the form of the page's charting library. */
  CustomChartProperties?: ChartProperties;
  testID?: string;
};

const noProperties: ChartProperties = {};

function getKind(isDOE: boolean, isOTF: boolean): ChartPageSettings['kind'] {
  if (isOTF) return 'tradeFlow';
  return isDOE ? 'seasonal' : 'area';
}

/** A chart of lines over time, drawn by a page that the app brings along. */
export function ChartWebView({
  ref,
  style,
  onLoadEnd,
  backgroundColor = 'background',
  blockInteractions = false,
  isDOE = false,
  isOTF = false,
  CustomChartProperties = noProperties,
  testID,
}: ChartWebViewProps) {
  const page = useRef<LocalPageHandle<ChartPageFunctions>>(null);
  const [isLoading, setIsLoading] = useState(true);
  const colors = useAppColors();
  const { culture } = useSelector(getPreferences);

  const settings: ChartPageSettings = {
    kind: getKind(isDOE, isOTF),
    theme: useThemeName(),
    colors: {
      background: colors[backgroundColor],
      text: colors.advacedChartTextColor,
      strong: colors.headText,
      border: colors.border2,
      crosshair: colors.fadeLine,
      label: colors.link,
    },
    language: translator.locale.slice(0, 2),
    datePattern: getDatePattern(culture),
    monthNames: getMonthNames(isDOE ? 'MMMM' : 'MMM'),
    isStill: blockInteractions,
    properties: CustomChartProperties,
  };

  useImperativeHandle(ref, () => ({
    addSeries: ({ id, title, color, topColor = 'transparent', data, lineWidth, lineStyle }) =>
      page.current?.call('addSeries', id, title, color, topColor, data, lineWidth, lineStyle),
    updateSeries: (id, data) => page.current?.call('updateSeries', id, data),
    removeSeries: (id) => page.current?.call('removeSeries', id),
    removeAllSeries: () => page.current?.call('removeAllSeries'),
    setScaleMode: (mode) => page.current?.call('setScaleMode', mode),
  }));

  const handleLoadEnd = () => {
    setIsLoading(false);
    onLoadEnd?.();
  };

  return (
    <View
      {...accessibilityProps({
        accessibilityElementsHidden: true,
        importantForAccessibility: 'no-hide-descendants',
      })}
      style={style}
      testID={testID}
    >
      <LocalPage
        focusable={false}
        injectedScript={`window.chartPage = ${JSON.stringify(settings)};`}
        onLoadEnd={handleLoadEnd}
        ref={page}
        source={chartPage}
        title={t('priceProfile.tabLabels.priceProfile/chart')}
      />
      {blockInteractions && <View style={StyleSheet.absoluteFill} />}
      {isLoading && (
        <View pointerEvents="none" style={styles.loader}>
          <Loader />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
