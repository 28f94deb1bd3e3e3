import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { HighChartWebView } from '@/components/pictures/HighChartWebView';
import { getFilterValue } from '@/features/analytics/rules/facets';
import { isRiskGroup, isTradeFlowGroup } from '@/features/analytics/rules/series';
import { getAllOTFDefaultViewData, isNetImportsView } from '@/features/analytics/rules/tradeFlows';
import { getId } from '@/features/analytics/slice';
import {
  ANALYTICS_DATA_TYPES,
  CRUDE_SUPPLY_RISK_VIEWS,
  FILTER_NAMES,
} from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useThemeName } from '@/hooks/useThemeName';
import { isTablet } from '@/platform/device/device';
import { CustomHighChartProperties } from '@/utils/highchartProperties';

import { useFlowNote } from '../../useFlowNote';
import { useHasData, useSearchRows, useView } from '../../useTemplateRows';
import { getFlowColumns, getNetImportLines, getRiskColumns, getRiskLines } from '../viewCharts';
import { ChartTitle } from './ChartTitle';
import { LineChart } from './LineChart';
import { NoData } from './NoData';

type ChartProps = { template: Template };

/** The chart of trade flows or of supply risks, of the kind that suits the view. */
export function AnalyticTemplateTradeFlowChart({ template }: ChartProps) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isLoading = useSelector(selector.isLoading);
  const hasData = useHasData(template);
  const view = useView(template);

  if (isLoading) return <Loader style={styles.fill} />;
  if (!hasData) return <NoData template={template} />;
  const isOverTime = isNetImportsView(view) || view === CRUDE_SUPPLY_RISK_VIEWS[0].name;
  return isOverTime ? <Lines template={template} /> : <Columns template={template} />;
}

const isFlows = ({ dataType }: Template) => dataType === ANALYTICS_DATA_TYPES.FlowVolume;

function Lines({ template }: ChartProps) {
  const theme = useThemeName();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const facets = useSelector(selector.filterData) ?? [];
  const rows = useSearchRows(template);
  const netImports = useSelector(selector.netImportsData);
  const unit = useFlowNote(template);

  const series = netImports
    ? getNetImportLines(netImports, getFilterValue(facets, FILTER_NAMES.Geography), theme)
    : getRiskLines(rows.filter(isRiskGroup), theme);
  return series.length > 0 ? (
    <LineChart series={series} title={unit} />
  ) : (
    <NoData template={template} />
  );
}

function Columns({ template }: ChartProps) {
  const isDarkTheme = useThemeName() === 'dark';
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const apiData = useSelector(selector.apiData) ?? { results: [] };
  const rows = useSearchRows(template);
  const view = useView(template);
  const title = useFlowNote(template);
  const { isPortrait } = useOrientationContext();
  // A phone on its side has no room above the chart.
  const hasRoomAbove = isPortrait || isTablet;

  const chartProps = isFlows(template)
    ? getFlowColumns(getAllOTFDefaultViewData(rows.filter(isTradeFlowGroup), apiData, 'chartData'))
    : getRiskColumns(rows.filter(isRiskGroup));
  if (!chartProps) return <NoData template={template} />;

  const type = isFlows(template) ? 'OTF' : 'CSR';
  return (
    <View style={styles.fill}>
      <ChartTitle>{hasRoomAbove ? title : undefined}</ChartTitle>
      <HighChartWebView
        plotOptions={CustomHighChartProperties({
          isDarkTheme,
          chartProps: { ...chartProps, view, title: hasRoomAbove ? undefined : title },
          type,
        })}
        style={styles.fill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
