import { Chart, type ChartConfiguration } from 'chart.js';

import type { PlotEvent, PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotOptions } from '@/utils/highchartProperties';

import { post } from '../bridge';
import { create } from '../grid/dom';
import { getColumnConfig, getLineConfig } from './config';
import { getCumulativeConfig } from './cumulativeConfig';
import { getDatedConfig } from './datedConfig';
import { createLegend } from './legend';
import { findPointed, point } from './pointed';
import { createPainter, getKey } from './style';
import { enableZoom } from './zoom';

export type Plot = PlotOptions | AnalyticsChartOptions;

function getConfig(plot: Plot, look: PlotLook) {
  if (!('isAnalyticsChart' in plot))
    return plot.chart.type === 'line' ? getLineConfig(plot, look) : getColumnConfig(plot, look);
  const dated = plot.series.filter((one) => one.type !== 'area');
  const rectangles = plot.series.filter((one) => one.type === 'area');
  return rectangles.length > 0
    ? getCumulativeConfig(rectangles, plot, look)
    : getDatedConfig(dated, plot.yAxis, look);
}

/** A chart with its legend. New values leave the zoom, the hidden series and the pointed one. */
export function createPlot(hasControls: boolean) {
  /** The keys of series that the reader, or the app for him, has hidden. */
  const hidden = new Set<string>();
  /** What the app has last said of each series. */
  const told = new Map<string, boolean>();
  const paint = createPainter();
  let chart: Chart | undefined;
  let shown: { plot: Plot; look: PlotLook } | undefined;

  const canvas = create('canvas', { attributes: { role: 'img' } });
  const reset = create('button', {
    className: 'reset',
    attributes: { type: 'button', hidden: true },
    onClick: () => zoom.reset(),
  });
  const zoom = enableZoom(canvas, (isZoomed) => {
    reset.hidden = !isZoomed;
  });
  const legend = createLegend(hasControls, (series) => {
    const key = getKey(series);
    const visible = !hidden.has(key);
    hide(key, visible);
    showHidden();
    const data = { name: series.name, key, visible };
    if (hasControls) post<PlotEvent>({ type: 'analyticsChartToggleEye', data });
  });

  const hide = (key: string, isHidden: boolean) =>
    isHidden ? hidden.add(key) : hidden.delete(key);

  /** Takes over what the app has changed. What was hidden here meanwhile stays so. */
  function readShown({ series }: Plot) {
    for (const one of series) {
      if (!('visible' in one) || told.get(one.key) === one.visible) continue;
      told.set(one.key, one.visible);
      hide(one.key, !one.visible);
    }
  }

  function showHidden() {
    if (!chart || !shown) return;
    const { plot, look } = shown;
    legend.draw(plot.series, hidden, look);
    for (const [index, one] of plot.series.entries()) {
      chart.setDatasetVisibility(index, !hidden.has(getKey(one)));
    }
    chart.update();
  }

  function drawValues(next: Plot, look: PlotLook) {
    const plot = { ...next, series: paint<Plot['series'][number]>(next.series, look) } as Plot;
    const pointed = chart && shown && findPointed(chart, shown.plot.series.map(getKey));
    shown = { plot, look };
    canvas.setAttribute('aria-label', look.texts.title);
    reset.textContent = look.texts.reset;
    legend.draw(plot.series, hidden, look);

    const keys = plot.series.map(getKey);
    const config = getConfig(plot, look) as ChartConfiguration;
    for (const [index, dataset] of config.data.datasets.entries()) {
      dataset.hidden = hidden.has(keys[index] ?? '');
    }
    chart?.destroy();
    chart = new Chart(canvas, config);
    zoom.follow(chart);
    if (pointed) point(chart, pointed, keys);
  }

  return {
    elements: [create('div', { className: 'plot' }, canvas, reset), legend.element],
    draw(plot: Plot, look: PlotLook, hasNewValues: boolean) {
      readShown(plot);
      if (hasNewValues) drawValues(plot, look);
      else showHidden();
    },
    clear() {
      chart?.destroy();
    },
  };
}
