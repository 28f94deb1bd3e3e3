import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { FetchView } from '@/components/feedback/FetchView';
import type { ChartLayout } from '@/features/charts/types';
import { useChartParams } from '@/features/charts/useChartWork';
import type { MAIN_ROUTES } from '@/hub/names';

import {
  AdvancedChartContainer,
  type AdvancedChartContainerProps,
} from '../components/AdvancedChartContainer';
import type { PlottedCurve } from '../pageTypes';
import { getDefaultChartSymbol, getInitialChartData, type InitialChartData } from '../startData';

export type AdvancedChartingParams = {
  /** The key of the symbol to open. */
  symbol?: string;
  /** A saved calculation to plot. */
  calculation?: PlottedCurve;
  customMargin?: boolean;
  /** Opens `layout`. */
  fromBookmark?: boolean;
  layout?: Pick<ChartLayout, 'id'>;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AdvancedCharting]: AdvancedChartingParams | undefined;
  }
}

type AdvancedChartingScreenProps = AdvancedChartContainerProps & {
  /** A widget has neither route nor navigator. */
  route?: { key: string; params?: AdvancedChartingParams };
  navigation?: { getState: () => { type: string } };
  widgetTabData?: { widgetId?: string };
};

const ofWidget = { key: '', params: undefined };

const getContentId = ({ symbol, calculation, layout }: AdvancedChartingParams = {}) =>
  calculation?.shortKey ?? symbol ?? layout?.id;

const getWidgetStart = async (): Promise<InitialChartData> => ({
  anchorSymbol: await getDefaultChartSymbol(),
});

/**
 * Decides what the chart opens with: the given symbol or layout, the last layout, or a default
 * symbol.
 */
export function AdvancedChartingScreen({
  route = ofWidget,
  navigation,
  widgetTabData,
  ...props
}: AdvancedChartingScreenProps) {
  const { shown, count, followWork } = useChartParams(route, getContentId);
  const { symbol, calculation, ...params } = shown ?? {};
  const given = calculation?.shortKey ?? symbol;
  const [keptSymbol] = useState(props.chartData?.savedSymbol?.split('_', 1)[0]);
  const isTab = navigation?.getState().type === 'tab';

  const renderChart = ({ lastSavedChart, anchorSymbol }: InitialChartData) => (
    <AdvancedChartContainer
      key={count}
      {...params}
      calculationItem={calculation}
      customId={widgetTabData?.widgetId}
      // By the next time, another one may be the last.
      lastSavedChart={count === 0 ? lastSavedChart : undefined}
      // A widget saves its chart.
      onEvent={props.fromWs ? undefined : followWork}
      loadLastChart={!given && !props.fromWs && Boolean(lastSavedChart)}
      showBottomPadding={!isTab}
      symbol={{ name: given ?? anchorSymbol?.Symbol ?? '' }}
      {...props}
    />
  );

  // A widget with a saved symbol need not look for one.
  if (keptSymbol) return renderChart({ anchorSymbol: { Symbol: keptSymbol } });
  return (
    <FetchView
      showErrorNotifications={!props.isMiniView}
      onLoad={props.fromWs ? getWidgetStart : getInitialChartData}
      renderContent={renderChart}
      style={styles.screen}
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
