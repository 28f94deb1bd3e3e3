import {
  type ChartConfiguration,
  type ChartDataset,
  Interaction,
  type InteractionModeFunction,
  type Plugin,
} from 'chart.js';

import type { PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions, DatedSeries } from '@/utils/analyticsChartOptions';
import { writeDecimals } from '@/utils/decimals';
import { DAY } from '@/utils/durations';

import { formatDate, getDateTicks } from './dates';
import {
  frame,
  getAxisStyle,
  getColor,
  getPointRadius,
  getTooltipStyle,
  withOwnTicks,
  wrap,
} from './style';

declare module 'chart.js' {
  interface InteractionModeMap {
    value: InteractionModeFunction;
  }
}

type Point = { x: number | null; y: number | null };

/** Selects the column under the finger, or else the nearest point. */
Interaction.modes.value = (chart, event) => {
  const find = (intersect: boolean) =>
    Interaction.modes.nearest(chart, event, { axis: 'xy', intersect }).slice(0, 1);
  const touched = find(true);
  return touched.length > 0 ? touched : find(false);
};

/** The time span of all points, with room at both ends for the outer columns. */
function getTimeSpan(series: readonly DatedSeries[]) {
  let [first, last, gap] = [Infinity, -Infinity, Infinity];
  for (const { data, type } of series) {
    data.forEach(([time], index) => {
      [first, last] = [Math.min(first, time), Math.max(last, time)];
      const before = data[index - 1]?.[0] ?? time;
      if (type !== 'line' && time > before) gap = Math.min(gap, time - before);
    });
  }
  if (first > last) return {};
  const margin = Math.max(0.03 * (last - first), gap < Infinity ? gap / 2 : 0) || DAY;
  return { suggestedMin: first - margin, suggestedMax: last + margin };
}

/** A line across the chart at the time of the tooltip. */
const crosshair = (color: string, isTurned: boolean): Plugin => ({
  id: 'crosshair',
  beforeDatasetsDraw(chart) {
    const point = chart.getActiveElements()[0]?.element;
    if (!point) return;
    const { left, top, width, height } = chart.chartArea;
    chart.ctx.save();
    chart.ctx.fillStyle = color;
    if (isTurned) chart.ctx.fillRect(left, point.y, width, 1);
    else chart.ctx.fillRect(point.x, top, 1, height);
    chart.ctx.restore();
  },
});

/** Lines, columns and stacks over one axis of dates, with a value axis for each unit. */
export function getDatedConfig(
  series: readonly DatedSeries[],
  valueAxes: AnalyticsChartOptions['yAxis'],
  look: PlotLook,
): ChartConfiguration<'line' | 'bar', Point[]> {
  const isTurned = series.some(({ type }) => type === 'bar');
  const [timeAxis, valueAxis] = isTurned ? (['y', 'x'] as const) : (['x', 'y'] as const);
  const sides = isTurned ? ['bottom', 'top'] : ['left', 'right'];
  let boldAxis: number | undefined;

  const datasets = series.map((one, index): ChartDataset<'line' | 'bar', Point[]> => {
    const color = getColor(one, index, look);
    const common = {
      label: one.name,
      data: one.data.map(([time, value]) =>
        isTurned ? { x: value, y: time } : { x: time, y: value },
      ),
      borderColor: color,
      backgroundColor: color,
      [`${valueAxis}AxisID`]: `${valueAxis}${one.yAxis}`,
      [`${timeAxis}AxisID`]: timeAxis,
    };
    return one.type === 'line'
      ? {
          ...common,
          type: 'line',
          borderWidth: 1.5,
          pointRadius: getPointRadius(one.data.map(([, value]) => value)),
          pointHoverRadius: 4,
        }
      : {
          ...common,
          type: 'bar',
          // Lines are drawn over the columns.
          order: 1,
          maxBarThickness: 48,
          stack: one.stacking && `stack${one.yAxis}`,
        };
  });

  const valueScales = valueAxes.map(({ title, opposite }, index) => {
    const style = getAxisStyle(look, title.text, index === 0);
    const font = () => ({ weight: index === boldAxis ? 'bold' : 'normal' });
    const scale = {
      ...style,
      type: 'linear',
      axis: valueAxis,
      display: 'auto',
      position: sides[opposite ? 1 : 0],
      beginAtZero: series.some(({ yAxis, type }) => yAxis === index && type !== 'line'),
      title: { ...style.title, font },
      ticks: { ...style.ticks, font },
    };
    return [`${valueAxis}${index}`, scale];
  });

  const getPoint = ({ datasetIndex, dataIndex }: { datasetIndex: number; dataIndex: number }) => {
    const [time = 0, value] = series[datasetIndex]?.data[dataIndex] ?? [];
    return { time, value, ...series[datasetIndex]?.tooltip };
  };

  return {
    type: 'line',
    data: { datasets },
    plugins: [crosshair(look.colors.grid, isTurned)],
    options: {
      ...frame,
      indexAxis: timeAxis,
      parsing: false,
      interaction: { mode: 'value' },
      // Highlights the axis of the series under the finger, if there are several.
      onHover(_, [item], chart) {
        const axis = item && series[item.datasetIndex]?.yAxis;
        if (valueAxes.length < 2 || axis === boldAxis) return;
        boldAxis = axis;
        chart.update('none');
      },
      scales: {
        [timeAxis]: {
          ...withOwnTicks(getAxisStyle(look, undefined, false), getDateTicks),
          ...getTimeSpan(series),
          offset: false,
          beginAtZero: false,
          reverse: isTurned,
          grid: { color: look.colors.grid, drawOnChartArea: false, offset: false },
        },
        ...Object.fromEntries(valueScales),
      },
      plugins: {
        tooltip: {
          ...getTooltipStyle(look),
          boxPadding: 4,
          callbacks: {
            title([item]) {
              if (!item) return '';
              // Among hours, the one from midnight must not be taken for its day.
              const hasHours = series[item.datasetIndex]?.data.some(([time]) => time % DAY > 0);
              return formatDate(getPoint(item).time, hasHours);
            },
            label(item) {
              const { value, valueDecimals = 0, valueSuffix = '' } = getPoint(item);
              const amount = `${typeof value === 'number' ? writeDecimals(value, valueDecimals) : ''} ${valueSuffix}`;
              return [...wrap(item.dataset.label ?? ''), amount];
            },
          },
        },
      },
    },
  };
}
