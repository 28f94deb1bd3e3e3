import { type ISeriesApi, LineSeries, type UTCTimestamp } from 'lightweight-charts';

import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { createBaseChart, fitScales, setChartTheme } from '../charting/baseChart';
import { language } from '../charting/page';
import { getFigureFormat } from '../charting/writeFigure';
import { type DrawnCurve, findContract, findNearest, listMonths } from './scene';

/** A month of one of the curves. */
export type Spot = { key: string; month: number };

type Listeners = {
  onPoint: (month?: number) => void;
  /** A tap, with the nearest curve and whether the tap was close enough to hit it. */
  onTap: (spot: Spot, isHit: boolean) => void;
};

/** The distance in pixels within which a tap hits a contract's mark. */
const REACH = 14;

/** With more curves than this, marks would hide the lines. */
const MOST_MARKED = 5;

const monthFormat = new Intl.DateTimeFormat(language, {
  month: 'short',
  year: 'numeric',
  timeZone: 'UTC',
});

export const formatMonth = (seconds: number) => monthFormat.format(seconds * 1000);

/** Every month between the first and the last of them. */
function listAllMonths(months: readonly number[]) {
  const all: UTCTimestamp[] = [];
  const date = new Date((months[0] ?? Infinity) * 1000);
  for (; date.getTime() / 1000 <= (months.at(-1) ?? 0); date.setUTCMonth(date.getUTCMonth() + 1))
    all.push((date.getTime() / 1000) as UTCTimestamp);
  return all;
}

/** The drawing: a line for each curve over the months of delivery. */
export function createView(element: HTMLElement, { onPoint, onTap }: Listeners) {
  const chart = createBaseChart(element, formatMonth);
  chart.applyOptions({
    timeScale: { fixLeftEdge: true, fixRightEdge: true },
    // It rests on months that have a contract, and passes over the others.
    crosshair: { doNotSnapToHiddenSeriesIndices: true },
  });
  let lines: (DrawnCurve & { series: ISeriesApi<'Line'> })[] = [];
  let shownMonths: readonly number[] = [];
  // Later contracts are those of quarters or years. A year is as wide as its months all the same.
  const axis = chart.addSeries(LineSeries, { priceScaleId: 'months' });

  chart.subscribeCrosshairMove(({ time }) => onPoint(typeof time === 'number' ? time : undefined));
  chart.subscribeClick(({ time: month, point }) => {
    if (typeof month !== 'number' || !point) return;
    const [nearest] = lines
      .flatMap(({ curve, series }) => {
        const contract = findNearest(curve, month);
        const y = contract && series.priceToCoordinate(contract.value);
        if (typeof y !== 'number') return [];
        const x = chart.timeScale().timeToCoordinate(contract.month as UTCTimestamp) ?? Infinity;
        const aside = contract.month === month ? 0 : x - point.x;
        return {
          spot: { key: curve.key, month: contract.month },
          distance: Math.hypot(aside, y - point.y),
        };
      })
      .sort((one, other) => one.distance - other.distance);
    if (nearest) onTap(nearest.spot, nearest.distance <= REACH);
  });

  function hideCrosshair() {
    chart.clearCrosshairPosition();
    onPoint();
  }

  /** The months in view; undefined if that is all of them. */
  function getZoom() {
    const range = chart.timeScale().getVisibleRange();
    const from = Number(range?.from) as UTCTimestamp;
    const to = Number(range?.to) as UTCTimestamp;
    return from > (shownMonths[0] ?? Infinity) || to < (shownMonths.at(-1) ?? 0)
      ? { from, to }
      : undefined;
  }

  return {
    /** Curves of one unit share an axis. Only those of the first two units are visible. */
    draw(
      drawn: readonly DrawnCurve[],
      units: readonly string[],
      getColor: (curve: DrawnCurve) => string,
    ) {
      const before = lines;
      const months = listMonths(drawn);
      const hasOtherMonths = months.join() !== shownMonths.join();
      const zoom = getZoom();
      // The library would look below the crosshair for months that it no longer has, and fail.
      if (hasOtherMonths) hideCrosshair();
      lines = drawn.map((one, index) => {
        const { unit, decimals } = one.curve.symbol;
        const known = before.find(({ curve }) => curve.key === one.curve.key);
        const series = known?.series ?? chart.addSeries(LineSeries);
        series.applyOptions({
          priceScaleId: ['right', 'left'][units.indexOf(unit)] ?? `unit ${unit}`,
          priceFormat: getFigureFormat(decimals),
          color: getColor(one),
          lineWidth: index === 0 || drawn.length <= MOST_MARKED ? 2 : 1,
          pointMarkersVisible: index === 0 || drawn.length <= MOST_MARKED,
          pointMarkersRadius: 2.5,
          priceLineVisible: false,
          lastValueVisible: false,
        });
        series.priceScale().applyOptions({ scaleMargins: { top: 0.1, bottom: 0.08 } });
        if (series.seriesOrder() !== index) series.setSeriesOrder(index);
        if (known?.curve !== one.curve)
          series.setData(
            one.curve.contracts.map(({ month, value }) => ({ time: month as UTCTimestamp, value })),
          );
        return { ...one, series };
      });
      for (const { series } of before)
        if (!lines.some((line) => line.series === series)) chart.removeSeries(series);
      const hasLeft = drawn.some(({ curve }) => curve.symbol.unit === units[1]);
      chart.applyOptions({ leftPriceScale: { visible: hasLeft } });

      if (hasOtherMonths) axis.setData(listAllMonths(months).map((time) => ({ time })));
      shownMonths = months;
      if (!hasOtherMonths) return;
      if (zoom && months.some((month) => zoom.from <= month && month <= zoom.to))
        chart.timeScale().setVisibleRange(zoom);
      else chart.timeScale().fitContent();
    },
    fitScales: () => fitScales(chart),

    mark({ key, month }: Spot) {
      const line = lines.find(({ curve }) => curve.key === key);
      const contract = line && findContract(line.curve, month);
      if (contract) chart.setCrosshairPosition(contract.value, month as UTCTimestamp, line.series);
    },

    setTheme: (theme: ChartingTheme) => setChartTheme(chart, theme),
    takeScreenshot: () => chart.takeScreenshot(),
  };
}
