import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartConfiguration,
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
import { getColor, getColumnConfig, getLineConfig } from './config';
import { enableZoom } from './zoom';

Chart.register(
  BarController,
  BarElement,
  CategoryScale,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
);
Object.assign(Chart.defaults.font, { family: 'Inter, system-ui, sans-serif', size: 11 });

/** One entry for a series and all that are linked to it; a press hides or shows them. */
function createLegendEntries(
  { series }: PlotOptions,
  look: PlotLook,
  toggle: (indexes: number[], isShown: boolean) => void,
) {
  return series.flatMap((one, index) => {
    if (one.linkedTo !== undefined) return [];
    const linked = series.flatMap(({ linkedTo }, other) =>
      other === index || (linkedTo !== undefined && linkedTo === one.id) ? other : [],
    );
    const mark = create('i');
    mark.style.background = getColor(one, index, look) ?? '';
    const entry = create(
      'button',
      { attributes: { type: 'button', 'aria-pressed': 'true' } },
      mark,
      one.name,
    );
    entry.addEventListener('click', () => {
      const isShown = entry.getAttribute('aria-pressed') !== 'true';
      entry.setAttribute('aria-pressed', String(isShown));
      toggle(linked, isShown);
    });
    return entry;
  });
}

let clear: (() => void) | undefined;

function draw(plot: PlotOptions, look: PlotLook) {
  clear?.();
  clear = undefined;
  const { style } = document.documentElement;
  style.colorScheme = look.theme;
  for (const [name, color] of Object.entries(look.colors)) style.setProperty(`--${name}`, color);
  document.body.style.paddingBottom = `${plot.chart.spacingBottom ?? 0}px`;

  if (plot.series.length === 0) {
    document.body.replaceChildren(create('p', { className: 'nothing', text: plot.lang?.noData }));
    return;
  }

  const canvas = create('canvas', { attributes: { role: 'img', 'aria-label': look.texts.title } });
  const reset = create('button', {
    className: 'reset',
    text: look.texts.reset,
    attributes: { type: 'button', hidden: true },
  });
  const entries = createLegendEntries(plot, look, (indexes, isShown) => {
    for (const index of indexes) chart.setDatasetVisibility(index, isShown);
    chart.update();
  });
  document.body.replaceChildren(
    create('div', { className: 'plot' }, canvas, reset),
    create('div', { className: 'legend' }, ...entries),
  );

  const config =
    plot.chart.type === 'line' ? getLineConfig(plot, look) : getColumnConfig(plot, look);
  const chart = new Chart(canvas, config as ChartConfiguration);
  const zoom = enableZoom(chart, (isZoomed) => {
    reset.hidden = !isZoomed;
  });
  reset.addEventListener('click', zoom.reset);
  clear = () => {
    zoom.stop();
    chart.destroy();
  };
}

receive<PlotPageFunctions>({ draw });
