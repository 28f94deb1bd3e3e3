import { type ChartConfiguration, Interaction, type InteractionModeFunction } from 'chart.js';
import { color as toColor, getRelativePosition } from 'chart.js/helpers';

import type { PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions, RectangleSeries } from '@/utils/analyticsChartOptions';

import { frame, getAxisStyle, getColor, getTooltipStyle, wrap } from './style';

declare module 'chart.js' {
  interface InteractionModeMap {
    rectangle: InteractionModeFunction;
  }
}

const MIDDLE = 2;
const markColors = { dark: '#60A5FA', light: '#1E40AF' };

/** The rectangle under or above the finger. */
Interaction.modes.rectangle = (chart, event) => {
  const { x } = getRelativePosition(event, chart);
  return chart
    .getSortedVisibleDatasetMetas()
    .flatMap(({ data, index: datasetIndex }) => {
      const [left, element, right] = [data[0], data[MIDDLE], data.at(-1)];
      const isHit = left && right && (x - left.x) * (x - right.x) <= 0;
      return isHit && element ? { element, datasetIndex, index: MIDDLE } : [];
    })
    .slice(0, 1);
};

/** Rectangles next to each other, whose widths add up along the x axis. */
export function getCumulativeConfig(
  series: readonly RectangleSeries[],
  { xAxis, yAxis }: AnalyticsChartOptions,
  look: PlotLook,
): ChartConfiguration<'line'> {
  const datasets = series.map((one, index) => {
    const color = getColor(one, index, look) ?? look.colors.link;
    const radii = one.data.map(({ isMarked }) => (isMarked ? 6 : 0));
    return {
      label: one.name,
      data: one.data.map(({ x, y }) => ({ x, y })),
      // Marks are drawn on top, as they are wider than their rectangle.
      order: radii.includes(6) ? 0 : 1,
      fill: 'origin',
      borderWidth: 1,
      borderColor: color,
      backgroundColor: toColor(color).alpha(0.75).rgbString(),
      pointRadius: radii,
      pointHoverRadius: radii,
      pointBackgroundColor: '#fff',
      pointBorderColor: markColors[look.theme],
      pointBorderWidth: 3,
      pointHoverBorderWidth: 3,
    };
  });
  const xTitle = 'title' in xAxis ? xAxis.title.text : undefined;

  return {
    type: 'line',
    data: { datasets },
    options: {
      ...frame,
      interaction: { mode: 'rectangle' },
      scales: {
        x: { ...getAxisStyle(look, xTitle, false), type: 'linear' },
        y: { ...getAxisStyle(look, yAxis[0]?.title.text, true), type: 'linear' },
      },
      plugins: {
        tooltip: {
          ...getTooltipStyle(look),
          displayColors: false,
          callbacks: {
            title: ([item]) => String((item && series[item.datasetIndex]?.xCumulative) ?? ''),
            label: ({ datasetIndex }) => wrap(series[datasetIndex]?.label ?? ''),
          },
        },
      },
    },
  };
}
