import { useMemo } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { WidgetMessage } from '@/features/workspace/constants';
import { useThemeName } from '@/hooks/useThemeName';
import { t } from '@/i18n/t';
import { getSeriesColors } from '@/theme/colors';

import { getChartOptions, isViewOf } from './chartSeries';
import type { ConversionOption, DatasetFilter, DataSetResult, SeriesView } from './types';

/** The chart of a widget's results, or a message in its place. */
export function useAnalyticsChartPlotData(
  filters: readonly DatasetFilter[],
  results: readonly (DataSetResult | undefined)[],
  options: readonly ConversionOption[],
  chartDataView: readonly SeriesView[],
) {
  const palette = getSeriesColors(useThemeName());
  // In two steps, so that hiding a series does not process up to 100,000 points again.
  const built = useMemo(
    () => getChartOptions(filters, results, options, palette),
    [filters, results, options, palette],
  );
  const plotOptions = useMemo(() => {
    const hidden = chartDataView.filter(({ visible }) => !visible);
    return {
      ...built,
      series: built.series.map((one) => ({ ...one, visible: !hidden.some(isViewOf(one)) })),
    };
  }, [built, chartDataView]);

  const { series } = built;
  if (series.length === 0) return { built, message: WidgetMessage.NO_DATA };
  if (series.length > AppConstants.ANALYTICS_CHART_MAX_SERIES && series[0]?.type !== 'area')
    return { built, message: t(`workspace.analyticData.${WidgetMessage.MAX_SERIES}`) };
  return { built, plotOptions };
}
