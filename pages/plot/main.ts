import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartConfiguration,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';

import type { PlotLook, PlotPageFunctions } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotOptions } from '@/utils/highchartProperties';

import { receive } from '../bridge';
import { create } from '../grid/dom';
import { getColumnConfig, getLineConfig } from './config';
import { getCumulativeConfig } from './cumulativeConfig';
import { getDatedConfig } from './datedConfig';
import { createLegend } from './legend';
import { warmUp } from './warmUp';
import { enableZoom } from './zoom';

Chart.register(
  BarController,
  BarElement,
  CategoryScale,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
);
// As in the rest of the app; the library would follow the device's language.
Chart.defaults.locale = 'en-US';
Object.assign(Chart.defaults.font, { family: 'Inter, system-ui, sans-serif', size: 11 });

type Plot = PlotOptions | AnalyticsChartOptions;

function getConfig(plot: Plot, look: PlotLook) {
  if (!('isAnalyticsChart' in plot))
    return plot.chart.type === 'line' ? getLineConfig(plot, look) : getColumnConfig(plot, look);
  const dated = plot.series.filter((one) => one.type !== 'area');
  const rectangles = plot.series.filter((one) => one.type === 'area');
  return rectangles.length > 0
    ? getCumulativeConfig(rectangles, plot, look)
    : getDatedConfig(dated, plot.yAxis, look);
}

function createPlot(plot: Plot, look: PlotLook) {
  const canvas = create('canvas', { attributes: { role: 'img', 'aria-label': look.texts.title } });
  const reset = create('button', {
    className: 'reset',
    text: look.texts.reset,
    attributes: { type: 'button', hidden: true },
  });
  const legend = createLegend(plot.series, look, (indexes, isShown) => {
    for (const index of indexes) chart.setDatasetVisibility(index, isShown);
    chart.update();
  });
  document.body.replaceChildren(
    create('div', { className: 'plot' }, canvas, reset),
    legend.element,
  );

  const chart = new Chart(canvas, getConfig(plot, look) as ChartConfiguration);
  const zoom = enableZoom(chart, (isZoomed) => {
    reset.hidden = !isZoomed;
  });
  reset.addEventListener('click', zoom.reset);

  return {
    setShown(flags: readonly boolean[]) {
      const isChanged = flags.some((isShown, index) => chart.isDatasetVisible(index) !== isShown);
      flags.forEach((isShown, index) => {
        legend.setShown(index, isShown);
        chart.setDatasetVisibility(index, isShown);
      });
      if (isChanged) chart.update();
    },
    clear() {
      zoom.stop();
      chart.destroy();
    },
  };
}

let drawn: ReturnType<typeof createPlot> | undefined;
let drawnFrom = '';

function drawAnew(plot: Plot, look: PlotLook) {
  drawn?.clear();
  drawn = undefined;
  const { style } = document.documentElement;
  style.colorScheme = look.theme;
  for (const [name, color] of Object.entries(look.colors)) style.setProperty(`--${name}`, color);
  const { chart, lang }: Partial<PlotOptions> = 'isAnalyticsChart' in plot ? {} : plot;
  document.body.style.paddingBottom = `${chart?.spacingBottom ?? 0}px`;

  if (plot.series.length > 0) drawn = createPlot(plot, look);
  else document.body.replaceChildren(create('p', { className: 'nothing', text: lang?.noData }));
}

/** If only the hidden series changed, the zoom and the scroll position of the legend stay. */
function draw(plot: Plot, look: PlotLook) {
  const series = plot.series.map((one) => ({ ...one, visible: undefined }));
  const source = JSON.stringify([{ ...plot, series }, look]);
  if (source !== drawnFrom) drawAnew(plot, look);
  drawnFrom = source;
  drawn?.setShown(plot.series.map((one) => !('visible' in one) || one.visible));
}

receive<PlotPageFunctions>({ draw });
addEventListener('load', warmUp);
