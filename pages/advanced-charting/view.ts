import {
  AreaSeries,
  type AutoscaleInfo,
  CandlestickSeries,
  HistogramSeries,
  type ISeriesApi,
  LineSeries,
  LineType,
  PriceScaleMode,
  type SeriesType,
  type Time,
  type UTCTimestamp,
} from 'lightweight-charts';

import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { followKeys } from '../chart/keys';
import { followLineWidth } from '../chart/lineWidth';
import {
  createBaseChart,
  fitScales,
  getHeadroom,
  HEADROOM,
  setChartTheme,
} from '../charting/baseChart';
import { getFigureFormat } from '../charting/writeFigure';
import { createCloud } from './cloud';
import { findCrossings } from './days';
import type { Plot, Point } from './plots';
import type { TimeRange } from './scene';
import { hideLoneTicks } from './ticks';

type Drawn = Plot & { series: ISeriesApi<SeriesType> };

type ViewOptions = {
  writeTime: (time: number) => string;
  onPoint: (time?: number) => void;
  onRangeChange: () => void;
};

/** If more points than this have changed, the whole line is set again. */
const LONGEST_TAIL = 12;

/** The height of a line of the legend in a study's pane. */
const LEGEND_LINE = 26;

const toData = (point: Point) => point as Point & { time: UTCTimestamp };

function getPriceFormat(decimals: Plot['look']['decimals']) {
  if (decimals === 'volume') return { type: decimals, precision: 2, minMove: 0.01 };
  return decimals === 'percent' ? getFigureFormat(2, '%') : getFigureFormat(decimals);
}

const isSame = (one: Point, other: Point | undefined) =>
  one.time === other?.time &&
  one.value === other.value &&
  one.high === other.high &&
  one.low === other.low;

/**
 * Updates only the last points if all others stayed the same. `onNewDays` is called before days come
 * or go elsewhere than at the end.
 */
function fill({ series, points: before }: Drawn, points: readonly Point[], onNewDays: () => void) {
  if (before === points) return;
  const changed = before.findIndex((point, index) => !isSame(point, points[index]));
  const first = changed < 0 ? before.length : changed;
  const keepsDays = before
    .slice(first)
    .every(({ time }, index) => time === points[first + index]?.time);
  if (first === 0 || !keepsDays || points.length - first > LONGEST_TAIL) {
    if (before.length === 0 || !keepsDays) onNewDays();
    series.setData(points.map(toData));
    return;
  }
  points
    .slice(first)
    .forEach((point, index) => series.update(toData(point), first + index < before.length - 1));
}

/** Updates the library's chart to show a list of plots. */
export function createView(
  element: HTMLElement,
  { writeTime, onPoint, onRangeChange }: ViewOptions,
) {
  const chart = createBaseChart(element, writeTime);
  chart.timeScale().applyOptions({ minBarSpacing: 0.001 });
  const showTime = (time?: Time) => onPoint(typeof time === 'number' ? time : undefined);
  chart.subscribeCrosshairMove(({ time }) => showTime(time));
  followKeys(chart, element, showTime);
  chart.timeScale().subscribeVisibleLogicalRangeChange(onRangeChange);
  hideLoneTicks(chart);

  let drawn: Drawn[] = [];
  const getLineWidth = followLineWidth(chart, () =>
    drawn.flatMap(({ look, series }) => (look.isPrice ? series : [])),
  );
  /** The library applies a range only in the next frame. */
  let nextRange: TimeRange | undefined;
  let scaleMargins = { top: HEADROOM.least, bottom: 0.06 };

  /**
   * While days come and go, the library would look below the crosshair for points that it no longer
   * has, and fail.
   */
  function hideCrosshair() {
    chart.clearCrosshairPosition();
    onPoint();
  }

  const getPriceScales = () =>
    drawn.filter(({ look }) => look.isPrice).map(({ series }) => series.priceScale());

  function addSeries({
    kind,
    pane,
    scale,
    color,
    otherColor,
    isPrice,
    hasLabel,
    decimals,
  }: Plot['look']): ISeriesApi<SeriesType> {
    const common = {
      priceScaleId: scale,
      priceFormat: getPriceFormat(decimals),
      priceLineVisible: false,
      lastValueVisible: hasLabel,
    };
    const line = {
      ...common,
      lineWidth: isPrice ? getLineWidth() : 1,
      crosshairMarkerVisible: isPrice,
    };
    if (kind === 'cloud')
      return chart.addCustomSeries(createCloud(color, otherColor), common, pane);
    if (kind === 'candles') return chart.addSeries(CandlestickSeries, common, pane);
    if (kind === 'histogram')
      return chart.addSeries(HistogramSeries, { ...common, color: `${color}80` }, pane);
    if (kind === 'area')
      return chart.addSeries(
        AreaSeries,
        { ...line, lineColor: color, topColor: `${color}55`, bottomColor: `${color}05` },
        pane,
      );
    const dots = kind === 'dots' && {
      lineVisible: false,
      pointMarkersVisible: true,
      pointMarkersRadius: 1.5,
    };
    return chart.addSeries(
      LineSeries,
      { ...line, ...dots, color, lineType: kind === 'step' ? LineType.WithSteps : LineType.Simple },
      pane,
    );
  }

  /**
   * Between two values that are far apart there may be none in view. The library would then fit the
   * axis to nothing.
   */
  function fitToCrossings(series: ISeriesApi<SeriesType>) {
    series.applyOptions({
      autoscaleInfoProvider(fit: () => AutoscaleInfo | null) {
        const info = fit();
        const range = getRange();
        const points = drawn.find((one) => one.series === series)?.points ?? [];
        const heights = range ? findCrossings(points, range) : [];
        const { minValue, maxValue } = info?.priceRange ?? {
          minValue: Infinity,
          maxValue: -Infinity,
        };
        const priceRange = {
          minValue: Math.min(minValue, ...heights),
          maxValue: Math.max(maxValue, ...heights),
        };
        return priceRange.minValue <= priceRange.maxValue ? { ...info, priceRange } : info;
      },
    });
  }

  function getRange(): TimeRange | undefined {
    if (nextRange) return nextRange;
    const range = chart.timeScale().getVisibleRange();
    return range ? { from: Number(range.from), to: Number(range.to) } : undefined;
  }

  return {
    draw(plots: readonly Plot[], isLogarithmic: boolean) {
      const before = drawn;
      const paneCount = chart.panes().length;
      drawn = plots.map((plot) => {
        const known = before.find(
          ({ id, look }) => id === plot.id && JSON.stringify(look) === JSON.stringify(plot.look),
        );
        const series = known?.series ?? addSeries(plot.look);
        if (!known && plot.look.isSparse) fitToCrossings(series);
        fill(known ?? { ...plot, series, points: [] }, plot.points, hideCrosshair);
        return { ...plot, series };
      });
      // Done last, because the library removes a pane with its last series and moves up those
      // below.
      for (const { series } of before) {
        if (drawn.some((one) => one.series === series)) continue;
        hideCrosshair();
        chart.removeSeries(series);
      }

      const hasLeft = plots.some(({ look }) => look.scale === 'left');
      chart.applyOptions({ leftPriceScale: { visible: hasLeft } });
      for (const scale of getPriceScales()) scale.applyOptions({ scaleMargins });
      for (const { look, series } of drawn) {
        const scale = series.priceScale();
        // The library copies the settings of the prices to a new pane.
        const mode =
          isLogarithmic && look.pane === 0 ? PriceScaleMode.Logarithmic : PriceScaleMode.Normal;
        // Setting the same mode again would undo a scale that was set by hand.
        if (scale.options().mode !== mode) scale.applyOptions({ mode });
      }
      const panes = chart.panes();
      if (panes.length !== paneCount)
        panes.forEach((pane, index) => pane.setStretchFactor(index === 0 ? 3 : 1));
    },

    setTheme: (theme: ChartingTheme) => setChartTheme(chart, theme),
    fitScales: () => fitScales(chart),

    getRange,
    setRange(range: TimeRange) {
      if (!drawn.some(({ points }) => points.length > 1)) return;
      const { from, to } = range;
      chart.timeScale().setVisibleRange({ from: from as UTCTimestamp, to: to as UTCTimestamp });
      nextRange = range;
      requestAnimationFrame(() => {
        if (nextRange === range) nextRange = undefined;
      });
    },
    getMostHeadroom: () => HEADROOM.most * chart.panes()[0].getHeight(),
    getPanes() {
      let next = 0;
      return chart.panes().map((pane) => {
        const top = next;
        next += pane.getHeight() + 1;
        return { top, element: pane.getHTMLElement() };
      });
    },
    setHeadroom(pixels: number) {
      for (const { look, series } of drawn) {
        const top = getHeadroom(chart, LEGEND_LINE, look.pane);
        if (look.pane > 0)
          series.priceScale().applyOptions({ scaleMargins: { top, bottom: 0.08 } });
      }
      const top = getHeadroom(chart, pixels);
      if (top === scaleMargins.top) return;
      scaleMargins = { ...scaleMargins, top };
      for (const scale of getPriceScales()) scale.applyOptions({ scaleMargins });
    },
    getAxisWidth: (side: 'left' | 'right') =>
      chart.options()[`${side}PriceScale`].visible ? chart.priceScale(side).width() : 0,
    takeScreenshot: () => chart.takeScreenshot(),
  };
}
