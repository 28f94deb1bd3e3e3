import { type ISeriesApi, LineSeries, type UTCTimestamp } from 'lightweight-charts';

import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import {
  createBaseChart,
  getFigureFormat,
  getHeadroom,
  setChartTheme,
} from '../charting/baseChart';
import { language } from '../charting/page';
import { type DrawnCurve, findContract, listMonths } from './scene';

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

/** The drawing: a line for each curve over the months of delivery. */
export function createView(element: HTMLElement, { onPoint, onTap }: Listeners) {
  const chart = createBaseChart(element, formatMonth);
  chart.timeScale().applyOptions({ fixLeftEdge: true, fixRightEdge: true });
  let lines: (DrawnCurve & { series: ISeriesApi<'Line'> })[] = [];
  let shownMonths = '';

  chart.subscribeCrosshairMove(({ time }) => onPoint(typeof time === 'number' ? time : undefined));
  chart.subscribeClick(({ time: month, point }) => {
    if (typeof month !== 'number' || !point) return;
    const [nearest] = lines
      .flatMap(({ curve, series }) => {
        const contract = findContract(curve, month);
        const y = contract && series.priceToCoordinate(contract.value);
        return typeof y === 'number' ? { key: curve.key, distance: Math.abs(y - point.y) } : [];
      })
      .sort((one, other) => one.distance - other.distance);
    if (nearest) onTap({ key: nearest.key, month }, nearest.distance <= REACH);
  });

  return {
    draw(drawn: readonly DrawnCurve[], getColor: (curve: DrawnCurve) => string) {
      const range = chart.timeScale().getVisibleLogicalRange();
      for (const { series } of lines) chart.removeSeries(series);
      // Curves of one unit share an axis. Only two units have a visible axis.
      const units = [...new Set(drawn.map(({ curve }) => curve.symbol.unit))];
      lines = drawn.map((one, index) => {
        const { unit, decimals } = one.curve.symbol;
        const series = chart.addSeries(LineSeries, {
          priceScaleId: ['right', 'left'][units.indexOf(unit)] ?? `unit ${unit}`,
          priceFormat: getFigureFormat(decimals),
          color: getColor(one),
          lineWidth: index === 0 || drawn.length <= MOST_MARKED ? 2 : 1,
          pointMarkersVisible: index === 0 || drawn.length <= MOST_MARKED,
          pointMarkersRadius: 2.5,
          priceLineVisible: false,
          lastValueVisible: false,
        });
        series.setData(
          one.curve.contracts.map(({ month, value }) => ({ time: month as UTCTimestamp, value })),
        );
        return { ...one, series };
      });
      chart.applyOptions({ leftPriceScale: { visible: units.length > 1 } });

      const months = listMonths(drawn).join();
      if (range && months === shownMonths) chart.timeScale().setVisibleLogicalRange(range);
      else chart.timeScale().fitContent();
      shownMonths = months;
    },

    mark({ key, month }: Spot) {
      const line = lines.find(({ curve }) => curve.key === key);
      const contract = line && findContract(line.curve, month);
      if (contract) chart.setCrosshairPosition(contract.value, month as UTCTimestamp, line.series);
    },

    /** Moves the curves below the legend. */
    makeRoomFor(legend: HTMLElement) {
      const scaleMargins = { top: getHeadroom(chart, legend.offsetHeight + 16), bottom: 0.08 };
      for (const { series } of lines) series.priceScale().applyOptions({ scaleMargins });
    },

    setTheme: (theme: ChartingTheme) => setChartTheme(chart, theme),
    takeScreenshot: () => chart.takeScreenshot(),
  };
}
