import {
  createChart,
  CrosshairMode,
  type IChartApi,
  TickMarkType,
  type Time,
} from 'lightweight-charts';

import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { followPinches } from '../chart/pinch';
import { createDateFormat, formatTime, language } from './page';

/** The same labels as the library's, but without creating a new format for each. */
const tickFormats: Partial<Record<TickMarkType, (seconds: number) => string>> = {
  [TickMarkType.Year]: createDateFormat({ year: 'numeric' }),
  [TickMarkType.Month]: createDateFormat({ month: 'short' }),
  [TickMarkType.DayOfMonth]: createDateFormat({ day: 'numeric' }),
  [TickMarkType.Time]: formatTime,
};

export const formatTick = (time: Time, type: TickMarkType) =>
  typeof time === 'number' ? (tickFormats[type]?.(time) ?? null) : null;

/** Creates the library's chart with the options that all interactive charts share. */
export function createBaseChart(element: HTMLElement, timeFormatter: (seconds: number) => string) {
  const chart = createChart(element, {
    autoSize: true,
    layout: { fontFamily: 'Inter, system-ui, sans-serif', fontSize: 11 },
    localization: { locale: language, timeFormatter },
    crosshair: { mode: CrosshairMode.Normal },
    timeScale: {
      lockVisibleTimeRangeOnResize: true,
      tickMarkFormatter: formatTick,
      timeVisible: true,
    },
    leftPriceScale: { entireTextOnly: true },
    rightPriceScale: { entireTextOnly: true },
    // Replaced by `followPinches`, because the library's own zoom lags behind the fingers.
    handleScale: { pinch: false },
  });
  followPinches(chart, element);
  return chart;
}

/** Lets each price scale follow its lines again, after it was set by hand. */
export function fitScales(chart: IChartApi) {
  for (const series of chart.panes().flatMap((pane) => pane.getSeries()))
    series.priceScale().setAutoScale(true);
}

export function setChartTheme(chart: IChartApi, { colors }: ChartingTheme) {
  const border = { borderColor: colors.fadeLine };
  const pointer = { color: colors.label, labelBackgroundColor: colors.snackFill };
  chart.applyOptions({
    layout: {
      background: { color: colors.panel },
      textColor: colors.advacedChartTextColor,
      panes: { separatorColor: colors.border2 },
    },
    grid: { vertLines: { color: colors.gridLines }, horzLines: { color: colors.gridLines } },
    crosshair: { vertLine: pointer, horzLine: pointer },
    timeScale: border,
    leftPriceScale: border,
    rightPriceScale: border,
  });
}

/** The share of the pane that stays free above the prices, for the legend. */
export const HEADROOM = { least: 0.12, most: 0.45 };

/** The share that keeps the lines below a legend of this height, as far as their pane has room. */
export function getHeadroom(chart: IChartApi, pixels: number, pane = 0) {
  const share = pixels / (chart.panes()[pane]?.getHeight() || Infinity);
  return Math.min(HEADROOM.most, Math.max(HEADROOM.least, share));
}
