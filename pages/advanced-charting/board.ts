import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { HEADROOM } from '../charting/baseChart';
import { takePicture } from '../charting/exports';
import { applyTheme, formatDay, formatHour } from '../charting/page';
import { afterPaint, createStage, followWidth, type StageOptions } from '../charting/stage';
import { DAY, findIndexAt, getFirstSpan, isAboveZero } from './bars';
import { getLastDays } from './days';
import type { Loaded } from './histories';
import { createLegendEntries, type LegendPresses } from './legendEntries';
import { createPlots } from './plots';
import {
  createSeries,
  createStudies,
  getDayAt,
  getShownResolution,
  type Scene,
  type SceneSeries,
  type TimeRange,
} from './scene';
import { type ChartState, emptyState, type SeriesSpec } from './state';
import { studies } from './studies/studies';
import { createView } from './view';

type BoardOptions = LegendPresses &
  StageOptions & {
    theme: ChartingTheme;
    getHistory: (spec: SeriesSpec) => Loaded | undefined;
    /** Tells whether the prices in view can stand on a logarithmic scale, whenever that changes. */
    onPositive: (isPositive: boolean) => void;
  };

/**
 * Milliseconds without movement after which everything that depends on the visible range is
 * calculated again.
 */
const REST = 120;

const isOnItsWay = ({ symbol, problem }: SceneSeries) => !symbol && !problem;

/** All choices on which the height of the lines depends. */
const describeScale = ({ scale, series }: ChartState) =>
  JSON.stringify([
    scale,
    series.map(({ key, currency, uom, source }) => [key, currency, uom, source]),
  ]);

/** The chart with its legend. Shows a state with the histories that have been loaded so far. */
export function createBoard({
  theme: firstTheme,
  getHistory,
  onRetry,
  getLack,
  onPositive,
  ...presses
}: BoardOptions) {
  const { element, canvas, legend, showStatus, showWait } = createStage({ onRetry, getLack });
  followWidth(element);

  let theme = firstTheme;
  let state = emptyState;
  let hasLines = false;
  /** Whether more than the days in view has been drawn. */
  let isWhole = false;
  /** At first one study is added per frame, so that the chart keeps reacting to touches. */
  let studyCount = 0;
  let isDue = false;
  let restTimer = 0;

  const writeTime = (time: number) =>
    (getShownResolution(state, getHistory) === '1H' ? formatHour : formatDay)(
      getDayAt(createSeries(state, getHistory), time),
    );

  const view = createView(canvas, { writeTime, onPoint: legend.point, onRangeChange: followRange });

  /** While a finger moves the chart, calculating all years again would keep it from following. */
  let isHeld = false;
  canvas.addEventListener('pointerdown', () => (isHeld = true), { capture: true });
  // The menu of a browser keeps the release to itself.
  for (const end of ['pointerup', 'pointercancel', 'contextmenu'])
    window.addEventListener(end, () => {
      if (isHeld) followRange();
      isHeld = false;
    });

  function followRange() {
    clearTimeout(restTimer);
    const isBound =
      state.scale !== 'normal' || state.studies.some(({ name }) => studies[name].followsView);
    restTimer = window.setTimeout(() => {
      if (isBound && !isHeld) {
        draw();
        return;
      }
      legend.refresh();
      checkPositive();
    }, REST);
  }

  function getScene(): Scene {
    const series = createSeries(state, getHistory);
    return { series, studies: createStudies(state.studies, series, view.getRange()) };
  }

  const getBars = () =>
    createSeries(state, getHistory)
      .map(({ bars }) => bars)
      .filter(({ length }) => length > 0);

  /** The last day with prices if it is in view, or else the last one in view. */
  function getDay() {
    const range = view.getRange();
    if (!range || !hasLines) return undefined;
    const { to } = getLastDays(getBars(), 0);
    return range.from <= to && to <= range.to ? to : range.to;
  }

  function showLegend(scene: Scene) {
    legend.show(
      createLegendEntries(scene, theme.colorPallette, { ...presses, getDay }),
      (day = getDay()) => (day ? writeTime(day) : ''),
    );
  }

  let isPositive = true;

  /** On a logarithmic scale, small moves around zero would look like a crash. */
  function checkPositive(range = view.getRange()) {
    const isNow = createSeries(state, getHistory).every(
      ({ spec, bars }) => spec.isHidden || isAboveZero(bars, range),
    );
    if (isNow !== isPositive) onPositive(isNow);
    isPositive = isNow;
    return isNow;
  }
  const isLogarithmic = (range?: TimeRange) => checkPositive(range) && state.scale === 'log';

  /** How far studies run ahead of the prices, in seconds. */
  function getAhead() {
    const { series, studies: all } = getScene();
    const end = series[0]?.bars.at(-1)?.time ?? 0;
    return Math.max(0, ...all.map(({ days }) => (days.at(-1)?.time ?? 0) - end));
  }

  /** The period that was chosen last. Without one, the series say how much is seen at first. */
  let chosenSpan: number | undefined;
  /** Whether that was done before there was a line, as while a layout is on its way. */
  let isChosenAhead = false;

  function getFirstRange() {
    const bars = getBars();
    return getLastDays(bars, chosenSpan ?? Math.min(...bars.map(getFirstSpan)));
  }

  /**
   * Draws only the visible days, without studies. The rest follows after all series have been
   * painted.
   */
  function drawFirst(series: Scene['series']) {
    const range = getFirstRange();
    const recent = series.map((one) => ({
      ...one,
      bars: one.bars.slice(findIndexAt(one.bars, range.from - 1) + 1),
    }));
    view.draw(
      createPlots({ series: recent, studies: [] }, state, theme.colorPallette, range),
      isLogarithmic(range),
    );
    view.setRange(range);
    showLegend({ series, studies: [] });
    if (series.some(isOnItsWay)) return;
    afterPaint(() => {
      isWhole = true;
      draw();
    });
  }

  let drawnDays = '';
  /** The last day with prices, when the chart was last drawn. */
  let lastDay = 0;

  /**
   * The days in view. They move on if a new last day has come after them, and back if they are mostly
   * those of a forecast that has been joined by prices.
   */
  function followLastDay() {
    const range = view.getRange();
    const { to } = getLastDays(getBars(), 0);
    const step = to - lastDay;
    const wasAtEnd = range && range.to >= lastDay;
    lastDay = to;
    if (!range) return undefined;
    if (step < 0 && to < (range.from + range.to) / 2) return getFirstRange();
    // A longer step is that to another series.
    if (!wasAtEnd || range.to >= to || step > 31 * DAY) return range;
    return { from: range.from + step, to: range.to + step };
  }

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
    if (hasLines) isChosenAhead = false;
    else isWhole = false;
    // Drawing the empty chart over and over would delay the histories for which it waits.
    if (!hasLines && !hadLines && isBusy) {
      showLegend({ series, studies: [] });
      return;
    }
    if (hasLines && !isWhole) {
      drawFirst(series);
      return;
    }
    const range = followLastDay();
    const scene = {
      series,
      studies: createStudies(state.studies.slice(0, studyCount), series, range),
    };
    studyCount = studyCount < state.studies.length ? studyCount + 1 : Infinity;
    if (studyCount < Infinity) afterPaint(draw);
    view.draw(createPlots(scene, state, theme.colorPallette, range), isLogarithmic(range));
    // The library remembers the visible range as bar numbers, counted from the last bar that it
    // draws. They now belong to other days.
    const days = JSON.stringify([
      getShownResolution(state, getHistory),
      series.map(({ spec, bars }) => bars.length > 0 && [spec.key, spec.isHidden]),
      lastDay,
    ]);
    if (range && days !== drawnDays) view.setRange(range);
    drawnDays = days;
    showLegend(scene);
    afterPaint(fitLegend);
  }

  /**
   * Once the chart has been touched, a series that is still on its way must not change the days in
   * view, and all other days can be reached.
   */
  function drawWhole() {
    if (!hasLines || isWhole) return;
    isWhole = true;
    draw();
  }
  for (const touch of ['pointerdown', 'wheel', 'keydown'])
    canvas.addEventListener(touch, drawWhole, { capture: true, passive: true });

  /** Keeps the legend between the axes, or above them, and the prices below the legend. */
  function fitLegend() {
    const isAbove = canvas.offsetTop > 0;
    let width = element.clientWidth;
    for (const side of ['left', 'right'] as const) {
      const axis = view.getAxisWidth(side);
      element.style.setProperty(`--${side}-axis`, `${axis}px`);
      if (!isAbove) width -= axis;
    }
    placeLegends();
    for (const { element: pane } of view.getPanes()) watch(pane);
    // The panes of the studies leave the prices little height on a phone.
    const height = isAbove ? HEADROOM.most * element.clientHeight : view.getMostHeadroom();
    legend.limit({ width, height });
    view.setHeadroom(isAbove ? 0 : legend.element.offsetHeight);
  }

  const placeLegends = () =>
    legend.placePanes(view.getPanes().map(({ top }) => canvas.offsetTop + top));

  const sizes = new ResizeObserver(() => {
    if (!hasLines) return;
    placeLegends();
    afterPaint(fitLegend);
  });
  const watched = new WeakSet<Element>();
  function watch(part: Element | null) {
    if (!part || watched.has(part)) return;
    watched.add(part);
    sizes.observe(part);
  }
  watch(legend.element);
  watch(canvas);

  function setTheme(next: ChartingTheme) {
    theme = next;
    applyTheme(theme);
    view.setTheme(theme);
  }

  setTheme(theme);
  return {
    element,
    showWait,
    getScene,
    show(next: ChartState) {
      // What was set by hand for other lines or figures would leave these out of view.
      if (describeScale(next) !== describeScale(state)) view.fitScales();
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
    /**
     * Lets the next state begin with this period, in place of the days in view. One that the user has
     * chosen for it stays.
     */
    startWithDays(days: number) {
      if (isChosenAhead) return;
      chosenSpan = days * DAY;
      isWhole = false;
      view.fitScales();
    },
    /** How many of the last days are in view; Infinity if these are all. */
    getDays() {
      const range = view.getRange();
      if (!range || !hasLines) return undefined;
      const bars = getBars();
      if (range.from <= getLastDays(bars, Infinity).from) return Infinity;
      const { to } = getLastDays(bars, 0);
      return Math.ceil(((range.from < to ? Math.min(range.to, to) : range.to) - range.from) / DAY);
    },
    showLastDays(days: number) {
      chosenSpan = days * DAY;
      isChosenAhead = !hasLines;
      view.fitScales();
      if (!hasLines) return;
      drawWhole();
      const { from, to } = getLastDays(getBars(), chosenSpan);
      view.setRange({ from, to: to + getAhead() });
    },
    getPicture: () =>
      takePicture(
        {
          canvas: view.takeScreenshot(),
          paneTops: view.getPanes().map(({ top }) => top),
          ...legend.getContent(),
        },
        theme,
      ),
  };
}
