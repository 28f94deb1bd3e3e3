import {
  type ChartConfiguration,
  type ChartDataset,
  type InteractionItem,
  Interaction,
  type InteractionModeFunction,
  type Plugin,
  type PointElement,
  type Tick,
} from 'chart.js';
import { getRelativePosition } from 'chart.js/helpers';

import type { PlotLook } from '@/components/pictures/plotPageTypes';
import {
  GROUP_END,
  type PlotOptions,
  type PlotPoint,
  type PlotSeries,
} from '@/utils/highchartProperties';

import { getOrderText } from './orderText';
import {
  atEachSize,
  frame,
  getAxisStyle,
  getColor,
  getPointRadius,
  getTooltipStyle,
  withOwnTicks,
} from './style';
import { formatClock, getShift, getTimeTicks, placePlotLines } from './times';

declare module 'chart.js' {
  interface InteractionModeMap {
    order: InteractionModeFunction;
  }
}

/** The distance in pixels within which a finger selects an order. */
const REACH = 40;
const DOTS = [2, 3];
const HOVER_RADIUS = 6;

/** Selects the nearest point with a tooltip. The corners of the steps have none. */
Interaction.modes.order = (chart, event) => {
  const finger = getRelativePosition(event, chart);
  let nearest: InteractionItem[] = [];
  let least = REACH;
  for (const { data, index: datasetIndex } of chart.getSortedVisibleDatasetMetas()) {
    const points = chart.data.datasets[datasetIndex]?.data as PlotPoint[];
    for (const [index, element] of (data as PointElement[]).entries()) {
      const distance = Math.hypot(element.x - finger.x, element.y - finger.y);
      const point = points[index];
      if (distance >= least || !point || !getOrderText(point)) continue;
      if (!chart.isPointInArea(element)) continue;
      least = distance;
      nearest = [{ element, datasetIndex, index }];
    }
  }
  return nearest;
};

function toLine(series: PlotSeries, color: string | undefined): ChartDataset<'line', PlotPoint[]> {
  const data = series.data.flatMap((point) => (point && typeof point === 'object' ? point : []));
  return {
    label: series.name,
    data,
    borderColor: color,
    backgroundColor: color,
    borderWidth: 1.5,
    borderDash: series.dashStyle === 'ShortDot' ? DOTS : [],
    pointRadius: getPointRadius(data.map(({ y }) => y)),
    pointHoverRadius: HOVER_RADIUS,
  };
}

/**
 * Drawn by a plugin, since with markers in the options the library would resolve options for every
 * single point.
 */
const showMarkers: Plugin<'line'> = {
  id: 'markers',
  beforeDatasetDraw({ data }, { index, meta }) {
    const points = data.datasets[index]?.data as PlotPoint[];
    (meta.data as PointElement[]).forEach((element, place) => {
      const marker = points[place]?.marker;
      if (!marker) return;
      element.options = {
        ...element.options,
        radius: element.active ? HOVER_RADIUS : marker.radius,
        pointStyle: marker.symbol === 'cross' ? 'crossRot' : 'circle',
      };
    });
  },
};

const drawPlotLines = (lines: ReturnType<typeof placePlotLines>): Plugin<'line'> => ({
  id: 'plotLines',
  beforeDatasetsDraw({ ctx, chartArea, scales }) {
    for (const { time, color, width } of lines) {
      const x = scales.x?.getPixelForValue(time) ?? -1;
      if (x < chartArea.left || x > chartArea.right) continue;
      ctx.save();
      Object.assign(ctx, { strokeStyle: color, lineWidth: width });
      ctx.setLineDash(DOTS);
      ctx.beginPath();
      ctx.moveTo(x, chartArea.top);
      ctx.lineTo(x, chartArea.bottom);
      ctx.stroke();
      ctx.restore();
    }
  },
});

const getCommon = ({ xAxis, yAxis }: PlotOptions, look: PlotLook) => ({
  x: getAxisStyle(look, xAxis.title?.text, false, xAxis.labels.style.color),
  y: getAxisStyle(look, yAxis.title?.text, true, yAxis.labels.style.color),
  options: frame,
  tooltip: getTooltipStyle(look),
});

/** Orders over the time of day. */
export function getLineConfig(
  plot: PlotOptions,
  look: PlotLook,
): ChartConfiguration<'line', PlotPoint[]> {
  const { x, y, options, tooltip } = getCommon(plot, look);
  const shift = getShift(plot);
  const lines = placePlotLines(plot);
  const times = lines.map(({ time }) => time);
  // The time axis covers the whole window, even before the first and after the last order.
  const margin = 0.03 * (Math.max(...times) - Math.min(...times));
  const bounds = times.length > 0 && {
    suggestedMin: Math.min(...times) - margin,
    suggestedMax: Math.max(...times) + margin,
  };

  return {
    type: 'line',
    data: { datasets: plot.series.map((one, index) => toLine(one, getColor(one, index, look))) },
    plugins: [drawPlotLines(lines), showMarkers],
    options: {
      ...options,
      parsing: false,
      interaction: { mode: 'order', intersect: false },
      scales: {
        x: {
          ...withOwnTicks(x, (min, max, count) => getTimeTicks(min, max, shift, count)),
          ...bounds,
        },
        y: { ...y, type: 'linear' },
      },
      plugins: {
        tooltip: {
          ...tooltip,
          displayColors: false,
          callbacks: {
            title: ([item]) => (item ? formatClock((item.raw as PlotPoint).x, shift) : ''),
            label: ({ raw }) => getOrderText(raw as PlotPoint),
          },
        },
      },
    },
  };
}

/**
 * The widths of a label with its share of the value axis: slanted, where a chart is too low for a
 * vertical one, and vertical, plain and small.
 */
const LABEL_ROOM = { slanted: 30, plain: 17, small: 10.5 };
const SMALL_TYPE = 9;
const LOW = 270;

/** The lines of a title, as short as the value axis of a low chart. They may also end at a dash. */
const breakTitle = (title = '') => title.match(/\S.{0,16}(?:–|(?= |$))|\S+/g) ?? [];

/** The name of a category without its group, if the label before it names that already. */
export function shorten(name = '', before = '') {
  const [group, member] = name.split(GROUP_END);
  return member && before.split(GROUP_END)[0] === group ? member : name;
}

/** Columns by category, one for each series. */
export function getColumnConfig(plot: PlotOptions, look: PlotLook): ChartConfiguration<'bar'> {
  const { x, y, options, tooltip } = getCommon(plot, look);
  const labels = [...(plot.xAxis.categories ?? [])];
  // Names cannot be guessed from their neighbours, so all are shown as long as they fit.
  const fits = (room: number) => labels.length * room <= window.innerWidth;
  const isLow = () => window.innerHeight < LOW;
  const isPlain = () => fits(isLow() ? LABEL_ROOM.slanted : LABEL_ROOM.plain);
  const callback = (place: number | string, index: number, ticks: readonly Tick[]) =>
    shorten(labels[Number(place)], labels[ticks[index - 1]?.value ?? -1]);
  return {
    type: 'bar',
    data: {
      labels,
      datasets: plot.series.map((series, index) => ({
        label: series.name,
        data: series.data.map((value) => (value && typeof value === 'object' ? value.y : value)),
        backgroundColor: getColor(series, index, look),
      })),
    },
    options: {
      ...options,
      interaction: { mode: 'nearest', axis: 'x', intersect: false },
      scales: {
        x: {
          ...x,
          ticks: {
            ...x.ticks,
            autoSkip: atEachSize(() => isLow() || !fits(LABEL_ROOM.small)),
            autoSkipPadding: atEachSize(() => (isLow() ? 0 : 3)),
            font: () => (isPlain() ? {} : { size: SMALL_TYPE }),
            minRotation: atEachSize(() => (fits(LABEL_ROOM.plain) ? 0 : 90)),
            maxRotation: 90,
            callback,
          },
          // Where labels are left out, others stand before those that remain.
          beforeFit: (axis) => axis.generateTickLabels(axis.ticks),
        },
        y: { ...y, title: { ...y.title, text: breakTitle(y.title.text) } },
      },
      plugins: { tooltip },
    },
  };
}
