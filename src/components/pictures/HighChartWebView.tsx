import type { StyleProp, ViewStyle } from 'react-native';

import { t } from '@/i18n/t';

import { Empty } from '../feedback/Empty';

/** What the user did in a chart; `type` decides what `data` holds. */
export type ChartPageEvent =
  | { type: 'analyticsChartFilterOpen' | 'analyticsChartOptionOpen'; data: { datasetId: string } }
  | { type: 'analyticsChartToggleEye'; data: { name: string; visible: boolean } };

export type HighChartWebViewProps = {
  /** The complete description of the chart, which is drawn anew whenever this changes. */
  plotOptions?: Record<string, unknown>;
  style?: StyleProp<ViewStyle>;
  onEvent?: (event: ChartPageEvent) => void;
  /** Script that runs before the page's own code. */
  injectNativeInfoJS?: string;
};

/** A chart drawn by a local page from plot options. */
export function HighChartWebView({ style }: HighChartWebViewProps) {
  return <Empty message={t('watchlist.noData')} style={style} />;
}
