import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { takePicture } from '../charting/exports';
import { applyTheme } from '../charting/page';
import { afterPaint, createStage } from '../charting/stage';
import { DAY, findIndexAt, getFirstSpan } from './bars';
import type { Loaded } from './histories';
import { createLegendEntries, type LegendPresses } from './legendEntries';
import { createPlots } from './plots';
import { createSeries, createStudies, type Scene, type SceneSeries, type TimeRange } from './scene';
import { type ChartState, emptyState, type SeriesSpec } from './state';
import { studies } from './studies/studies';
import { createView } from './view';

type BoardOptions = LegendPresses & {
  theme: ChartingTheme;
  getHistory: (spec: SeriesSpec) => Loaded | undefined;
  onRetry: () => void;
};

/**
 * Milliseconds without movement after which everything that depends on the visible range is
 * calculated again.
 */
const REST = 120;

const isOnItsWay = ({ symbol, problem }: SceneSeries) => !symbol && !problem;

/** The chart with its legend. Shows a state with the histories that have been loaded so far. */
export function createBoard({ theme: firstTheme, getHistory, onRetry, ...presses }: BoardOptions) {
  const { element, canvas, legend, showStatus } = createStage(onRetry);

  let theme = firstTheme;
  let state = emptyState;
  let hasLines = false;
  /** Whether more than the days in view has been drawn. */
  let isWhole = false;
  /** At first one study is added per frame, so that the chart keeps reacting to touches. */
  let studyCount = 0;
  let isDue = false;
  let restTimer = 0;

  const view = createView(canvas, {
    onPoint: legend.point,
    onRangeChange() {
      clearTimeout(restTimer);
      if (state.scale === 'percent' || state.studies.some(({ name }) => studies[name].followsView))
        restTimer = window.setTimeout(draw, REST);
    },
  });

  function getScene(): Scene {
    const series = createSeries(state, getHistory);
    return { series, studies: createStudies(state.studies, series, view.getRange()) };
  }

  function getLastDays(span: number): TimeRange {
    const series = createSeries(state, getHistory).filter(({ bars }) => bars.length > 0);
    const to = Math.max(...series.map(({ bars }) => bars.at(-1)?.time ?? 0));
    const first = Math.min(...series.map(({ bars }) => bars[0]?.time ?? 0));
    return { from: Math.max(first, to - span), to };
  }

  /**
   * Draws only the visible days, without studies. The rest follows after all series have been
   * painted.
   */
  function drawFirst(series: Scene['series']) {
    const range = getLastDays(getFirstSpan(series[0]?.bars ?? []));
    const recent = series.map((one) => ({
      ...one,
      bars: one.bars.slice(findIndexAt(one.bars, range.from - 1) + 1),
    }));
    view.draw(
      createPlots({ series: recent, studies: [] }, state, theme.colorPallette, range),
      state.scale === 'log',
    );
    view.setRange(range);
    legend.show(createLegendEntries({ series, studies: [] }, theme.colorPallette, presses));
    if (series.some(isOnItsWay)) return;
    afterPaint(() => {
      isWhole = true;
      draw();
    });
  }

  let drawnDays = '';

  function draw() {
    const series = createSeries(state, getHistory);
    const hadLines = hasLines;
    hasLines = series.some(({ bars }) => bars.length > 0);
    const isBusy = series.some(isOnItsWay);
    showStatus({
      isEmpty: !hasLines,
      isBusy,
      hasFailed: series.length === 0 || series.some(({ problem }) => problem === 'failed'),
    });
    if (!hasLines) isWhole = false;
    // Drawing the empty chart over and over would delay the histories for which it waits.
    if (!hasLines && !hadLines && isBusy) {
      legend.show(createLegendEntries({ series, studies: [] }, theme.colorPallette, presses));
      return;
    }
    if (hasLines && !isWhole) {
      drawFirst(series);
      return;
    }
    const range = view.getRange();
    const scene = {
      series,
      studies: createStudies(state.studies.slice(0, studyCount), series, range),
    };
    studyCount = studyCount < state.studies.length ? studyCount + 1 : Infinity;
    if (studyCount < Infinity) afterPaint(draw);
    view.draw(createPlots(scene, state, theme.colorPallette, range), state.scale === 'log');
    // The library remembers the visible range as bar numbers, which now belong to other days.
    const days = JSON.stringify([
      state.resolution,
      series.map(({ spec, bars }) => bars.length > 0 && spec.key),
    ]);
    if (range && days !== drawnDays) view.setRange(range);
    drawnDays = days;
    legend.show(createLegendEntries(scene, theme.colorPallette, presses));
    afterPaint(fitLegend);
  }

  /** Keeps the legend between the axes, and the prices below the legend. */
  function fitLegend() {
    for (const side of ['left', 'right'] as const)
      legend.element.style.setProperty(`--${side}-axis`, `${view.getAxisWidth(side)}px`);
    // The panes of the studies leave the prices little height on a phone.
    legend.element.style.maxHeight = `${view.getMostHeadroom()}px`;
    view.setHeadroom(legend.element.offsetHeight);
  }

  const sizes = new ResizeObserver(() => hasLines && afterPaint(fitLegend));
  sizes.observe(legend.element);
  sizes.observe(canvas);

  function setTheme(next: ChartingTheme) {
    theme = next;
    applyTheme(theme);
    view.setTheme(theme);
  }

  setTheme(theme);
  return {
    element,
    getScene,
    show(next: ChartState) {
      state = next;
      // Several histories may arrive within a frame; they are drawn together.
      if (isDue) return;
      isDue = true;
      requestAnimationFrame(() => {
        isDue = false;
        draw();
      });
    },
    setTheme(next: ChartingTheme) {
      setTheme(next);
      if (state.series.length > 0) draw();
    },
    showLastDays: (days: number) => hasLines && view.setRange(getLastDays(days * DAY)),
    getPicture: () => takePicture(view.takeScreenshot(), legend.getEntries(), theme),
  };
}
