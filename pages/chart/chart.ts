import {
  AreaSeries,
  createChart,
  type ISeriesApi,
  LineSeries,
  type LineWidth,
} from 'lightweight-charts';

import type {
  ChartPageFunctions,
  ChartPageSettings,
  PlotPoint,
} from '@/features/charts/chartPageTypes';

import { getFigureFormat } from '../charting/writeFigure';
import { followLineWidth } from './lineWidth';
import { getChartOptions, takeOwnFont } from './options';
import { createPeriods } from './periods';
import { followPinches } from './pinch';
import { createDayTip, createReadout, type PlottedSeries } from './readout';
import { showAll } from './showAll';
import { hideLoneTicks } from './ticks';
import { countDecimals, getGaps, getSeasonDays, toPlot } from './times';

/** Room for a month's name at either end, because there is no axis next to the last one. */
const LINE_GAPS = { start: 30, end: 20 };

/** Draws the chart into the page and gives the functions that change it. */
export function createPageChart(settings: ChartPageSettings): ChartPageFunctions {
  const { kind, isStill, colors } = settings;
  const container = document.createElement('div');
  container.id = 'container';
  document.body.append(container);

  const chart = createChart(container, { ...getChartOptions(settings), autoSize: true });
  void takeOwnFont(chart);
  const series = new Map<string, PlottedSeries>();

  const isArea = kind === 'area';
  const getLineWidth = followLineWidth(chart, () =>
    isArea ? [...series.values()].map(({ api }) => api) : [],
  );
  const readout =
    isArea && !isStill ? createReadout(chart, container, series, settings) : undefined;
  const periods = isArea && !isStill ? createPeriods(chart) : undefined;
  if (kind !== 'seasonal') hideLoneTicks(chart, settings);
  if (kind === 'seasonal') createDayTip(chart, container, settings);
  // Each month gets its true width, even on days without points.
  let axis: ISeriesApi<'Line'> | undefined;
  let emptyDays: string[] = [];
  const fillAxis = (days: string[]) => {
    if (days.length === emptyDays.length && days.at(-1) === emptyDays.at(-1)) return;
    emptyDays = days;
    // Before there is a line, it would give the chart a width without its prices.
    axis ??= chart.addSeries(LineSeries, { priceScaleId: 'days' });
    axis.setData(days.map((time) => ({ time })));
  };
  if (kind === 'seasonal') fillAxis(getSeasonDays());
  if (!isStill) followPinches(chart, container);

  /** Adapts what stands around the lines to their points, and leaves the visible days alone. */
  const noteDays = () => {
    if (kind !== 'seasonal') fillAxis(getGaps([...series.values()].map(({ days }) => days)));
    // The axis has every day on which any of the lines has a point.
    const days = new Set(emptyDays.concat(...[...series.values()].map((plotted) => plotted.days)));
    const barCount = days.size;
    const ends = [...series.values()].flatMap((one) => [
      ...one.days.slice(0, 1),
      ...one.days.slice(-1),
    ]);
    const [first, last] = [ends.sort()[0], ends.at(-1)];
    periods?.offer(first && last ? { first, last, barCount } : null);
    return barCount;
  };

  const fit = () => {
    showAll(chart, noteDays(), isArea ? undefined : LINE_GAPS);
    readout?.showLast();
    periods?.markWhole();
  };

  const setPoints = (plotted: PlottedSeries, points: readonly PlotPoint[]) => {
    const data = toPlot(points);
    const decimals = countDecimals(data);
    plotted.api.applyOptions({
      priceFormat: getFigureFormat(decimals),
      // A single point has no line.
      pointMarkersVisible: data.length === 1,
    });
    plotted.api.setData(data);
    Object.assign(plotted, { decimals, days: data.map(({ time }) => time), last: data.at(-1) });
  };

  const remove = (id: string) => {
    const plotted = series.get(id);
    if (!plotted) return;
    chart.removeSeries(plotted.api);
    series.delete(id);
  };

  return {
    addSeries(id, title, color, topColor, data, lineWidth, lineStyle) {
      remove(id);
      const shared = { title, priceLineVisible: false };
      const api = isArea
        ? chart.addSeries(AreaSeries, {
            ...shared,
            topColor,
            bottomColor: 'transparent',
            lineColor: color,
            lineWidth: getLineWidth(),
            baseLineColor: colors.border,
          })
        : chart.addSeries(LineSeries, {
            ...shared,
            color,
            lineWidth: lineWidth as LineWidth | undefined,
            lineStyle,
            lastValueVisible: false,
          });
      const plotted = { api, title, color, decimals: 0, days: [], last: undefined };
      setPoints(plotted, data);
      series.set(id, plotted);
      fit();
    },
    updateSeries(id, data) {
      const plotted = series.get(id);
      if (!plotted) return;
      const showDay = readout?.holdDay();
      setPoints(plotted, data);
      noteDays();
      showDay?.();
    },
    removeSeries(id) {
      remove(id);
      readout?.showLast();
    },
    removeAllSeries() {
      for (const id of series.keys()) remove(id);
      readout?.showLast();
    },
    setScaleMode: (mode) =>
      chart
        .priceScale(chart.options().rightPriceScale.visible ? 'right' : 'left')
        .applyOptions({ mode }),
  };
}
