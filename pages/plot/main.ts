import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';

import type { PlotLook, PlotPageFunctions } from '@/components/pictures/plotPageTypes';
import type { PlotOptions } from '@/utils/highchartProperties';

import { receive } from '../bridge';
import { create } from '../grid/dom';
import { createPlot, type Plot } from './plot';
import { warmUp } from './warmUp';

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

let drawn: (ReturnType<typeof createPlot> & { subject: string }) | undefined;
let drawnFrom = '';

/** What the chart is about: another strip, another unit or another kind begins a new chart. */
const getSubject = (plot: Plot, { hasControls }: PlotLook) =>
  JSON.stringify([
    hasControls,
    'chart' in plot && [plot.chart.type, plot.subject],
    [plot.xAxis, plot.yAxis].flat().map((axis) => 'title' in axis && axis.title?.text),
  ]);

function applyLook(plot: Plot, look: PlotLook) {
  const { style } = document.documentElement;
  style.colorScheme = look.theme;
  for (const [name, color] of Object.entries(look.colors)) style.setProperty(`--${name}`, color);
  const { chart }: Partial<PlotOptions> = 'chart' in plot ? plot : {};
  document.body.style.paddingBottom = `${chart?.spacingBottom ?? 0}px`;
}

/** New values are drawn into the chart that is there, and the reader's changes to it stay. */
function draw(plot: Plot, look: PlotLook) {
  const series = plot.series.map((one) => ({ ...one, visible: undefined }));
  const source = JSON.stringify([{ ...plot, series }, look]);
  const isChanged = source !== drawnFrom;
  drawnFrom = source;
  if (isChanged) applyLook(plot, look);

  if (plot.series.length === 0) {
    drawn?.clear();
    drawn = undefined;
    const text = 'lang' in plot ? plot.lang?.noData : undefined;
    document.body.replaceChildren(create('p', { className: 'nothing', text }));
    return;
  }
  const subject = getSubject(plot, look);
  if (drawn?.subject !== subject) {
    drawn?.clear();
    drawn = { ...createPlot(look.hasControls), subject };
    document.body.replaceChildren(...drawn.elements);
  }
  drawn.draw(plot, look, isChanged);
}

receive<PlotPageFunctions>({ draw });
addEventListener('load', warmUp);
