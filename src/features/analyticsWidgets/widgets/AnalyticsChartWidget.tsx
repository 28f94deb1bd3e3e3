import { useEffect, useEffectEvent, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { HighChartWebView } from '@/components/pictures/HighChartWebView';
import type { PlotEvent } from '@/components/pictures/plotPageTypes';
import { AnalyticsEventType } from '@/features/workspace/constants';
import { areArraysOfObjectsEqual } from '@/features/workspace/helpers/comparisons';
import { getActiveWidgetTitle, getActiveWorkspaceName } from '@/features/workspace/selectors';
import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import { trackChartingWidgetAnalyticsUsage } from '@/services/usage/filterEvents';

import { isViewOf } from '../chartSeries';
import { getDatasetId, getShortKeys, isCalculations } from '../datasets';
import { useAnalyticsChartPlotData } from '../useAnalyticsChartPlotData';
import { getDrawnFilters, useAnalyticsWidget } from '../useAnalyticsWidget';
import { useAnalyticsWidgetFilters } from '../useAnalyticsWidgetFilters';
import { useDatasetCommands } from '../useDatasetCommands';
import { useSavedData } from '../useSavedData';
import { AnalyticsDataWidgetEmpty } from './AnalyticsDataWidgetEmpty';
import { DatasetFilterButton } from './DatasetFilterButton';
import { DatasetStatus } from './DatasetStatus';

const KIND = 'analyticsChart';

/** The series of all data sets of a tab in one chart, in full and on the card. */
export function AnalyticsChartWidget(props: AnyWidgetProps) {
  const { isMiniView } = props;
  const { isActive, saveData, fillIn } = useWidget(props);
  const saved = useSavedData(props.widgetTabData);
  const { filters, options, chartDataView } = saved;
  const { onFilterClick, onOptionPress, updateCalculationFilter } = useAnalyticsWidgetFilters(
    saved,
    KIND,
    saveData,
  );

  // A new list would rebuild the chart.
  const filterList = useMemo(() => getDrawnFilters(filters), [filters]);
  const { data, isLoading, isDeleted, retry } = useAnalyticsWidget({
    chartType: KIND,
    filterList,
    options,
    isMiniView,
  });
  const { built, plotOptions, message } = useAnalyticsChartPlotData(
    filterList,
    data,
    options,
    chartDataView,
  );
  const error = data.find((result) => result?.type === 'error');

  const addDataSet = () => onFilterClick({ filterIndex: filters.length });
  useDatasetCommands(
    {
      addDataSet,
      addCalculations: (keys) =>
        updateCalculationFilter(keys.filter((key) => !filters.flatMap(getShortKeys).includes(key))),
    },
    isActive,
  );

  const views = plotOptions?.series.map(({ name, key, color, visible }) => ({
    name,
    key,
    color,
    visible,
  }));
  const workspaceName = useSelector(getActiveWorkspaceName);
  const widgetTitle = useSelector(getActiveWidgetTitle);
  const reportPlot = useEffectEvent(() => {
    if (!isActive || filters.length === 0) return;
    void trackChartingWidgetAnalyticsUsage('plot', workspaceName, widgetTitle, filters);
    if (views && !error && !areArraysOfObjectsEqual(views, chartDataView))
      fillIn({ chartDataView: views });
  });
  useEffect(() => {
    if (!isLoading) reportPlot();
  }, [built, isLoading]);

  function onEvent(event: PlotEvent) {
    if (event.type === AnalyticsEventType.AnalyticsChartToggleEye) {
      const { visible } = event.data;
      const isPressed = isViewOf(event.data);
      if (!views?.some(isPressed)) return;
      saveData(
        {
          chartDataView: views.map((view) =>
            isPressed(view) ? { ...view, visible: !visible } : view,
          ),
        },
        { chartDataView: views },
      );
      return;
    }
    const filterIndex = filters.findIndex(
      (filter) => getDatasetId(filter) === event.data.datasetId,
    );
    if (event.type === AnalyticsEventType.AnalyticsChartFilterOpen) onFilterClick({ filterIndex });
    if (event.type === AnalyticsEventType.AnalyticsChartOptionOpen) onOptionPress({ filterIndex });
  }

  if (filters.length === 0 || isDeleted)
    return <AnalyticsDataWidgetEmpty isDeleted={isDeleted} onAddDataSetClick={addDataSet} />;
  if (plotOptions && !isLoading && !error)
    return (
      <HighChartWebView
        onEvent={isMiniView ? undefined : onEvent}
        plotOptions={plotOptions}
        style={styles.fill}
      />
    );

  // Without a legend, this is the only way to the filters that the message says to change.
  const culprit = error
    ? filterList[data.indexOf(error)]
    : filterList.filter((one) => !isCalculations(one)).at(-1);
  return (
    <View style={styles.fill}>
      <DatasetStatus
        error={error}
        isLoading={isLoading}
        message={message}
        onRetry={retry}
        testId="analytics-chart-empty"
      />
      {culprit && !isMiniView && !isLoading && (
        <DatasetFilterButton
          filter={culprit}
          onPress={() => onFilterClick({ filterIndex: filters.indexOf(culprit) })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
