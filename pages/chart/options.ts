import {
  type ChartOptions,
  ColorType,
  CrosshairMode,
  type DeepPartial,
  type IChartApi,
  LineStyle,
  TickMarkType,
  type Time,
  TrackingModeExitMode,
} from 'lightweight-charts';

import type { ChartPageSettings } from '@/features/charts/chartPageTypes';

import { partsOf, writeDate } from './times';

type Options = DeepPartial<ChartOptions>;

const SYSTEM_FONT = 'system-ui, sans-serif';
const FONT = 'Inter';

/** Makes a long series fit into a narrow page as a whole. */
const fitting = { minBarSpacing: 0.001 };

/** We pass days as texts, so the library returns texts. */
const createTimeWriter =
  ({ datePattern }: ChartPageSettings) =>
  (time: Time) =>
    writeDate(String(time), datePattern);

function getAreaOptions(settings: ChartPageSettings): Options {
  const { colors, isStill } = settings;
  const line = {
    width: 1 as const,
    style: LineStyle.Dashed,
    color: colors.crosshair,
    labelBackgroundColor: colors.label,
  };
  return {
    layout: {
      background: { type: ColorType.Solid, color: colors.background },
      textColor: colors.text,
      fontSize: 12,
      fontFamily: SYSTEM_FONT,
    },
    localization: { locale: 'en-US', timeFormatter: createTimeWriter(settings) },
    grid: { vertLines: { visible: false }, horzLines: { visible: false } },
    // Snaps the crosshair to a point, so that its labels show real prices.
    crosshair: {
      mode: CrosshairMode.Magnet,
      doNotSnapToHiddenSeriesIndices: true,
      vertLine: line,
      horzLine: line,
    },
    handleScroll: {
      mouseWheel: false,
      pressedMouseMove: !isStill,
      horzTouchDrag: !isStill,
      // Vertical drags scroll the page around the chart.
      vertTouchDrag: false,
    },
    handleScale: {
      mouseWheel: false,
      // `followPinches` does this instead, without lagging behind the fingers.
      pinch: false,
      axisPressedMouseMove: !isStill,
      axisDoubleClickReset: false,
    },
    trackingMode: { exitMode: TrackingModeExitMode.OnTouchEnd },
    timeScale: {
      ...fitting,
      barSpacing: 7,
      lockVisibleTimeRangeOnResize: true,
      fixLeftEdge: false,
      borderColor: colors.border,
    },
    rightPriceScale: {
      borderColor: colors.border,
      scaleMargins: { top: 0.08, bottom: 0.06 },
      entireTextOnly: true,
    },
  };
}

/** The caller's own options, with the background of the page. */
function getLineOptions(settings: ChartPageSettings): Options {
  const { properties, colors } = settings;
  const given: Options = properties;
  const scaling = typeof given.handleScale === 'object' ? given.handleScale : {};
  return {
    ...given,
    layout: { ...given.layout, background: { type: ColorType.Solid, color: colors.background } },
    localization: { ...given.localization, timeFormatter: createTimeWriter(settings) },
    leftPriceScale: { ...given.leftPriceScale, entireTextOnly: true },
    // `followPinches` does this instead.
    handleScale: { ...scaling, pinch: false },
    timeScale: { ...given.timeScale, ...fitting, lockVisibleTimeRangeOnResize: true },
  };
}

/** Shows each month's name once, at its beginning. */
const createMonthWriter =
  ({ monthNames }: ChartPageSettings) =>
  (time: Time, type: TickMarkType) =>
    type === TickMarkType.DayOfMonth ? '' : monthNames[partsOf(String(time))[1] - 1];

function getSeasonalOptions(settings: ChartPageSettings): Options {
  const lines = getLineOptions(settings);
  return {
    ...lines,
    crosshair: {
      ...lines.crosshair,
      vertLine: { ...lines.crosshair?.vertLine, labelVisible: false },
    },
    timeScale: {
      ...lines.timeScale,
      visible: true,
      timeVisible: false,
      secondsVisible: false,
      borderColor: 'rgba(197, 203, 206, 0.4)',
      tickMarkFormatter: createMonthWriter(settings),
    },
  };
}

/**
 * Text on a canvas keeps the font with which it was drawn, so the page's own font must be loaded
 * first.
 */
export async function takeOwnFont(chart: IChartApi) {
  await Promise.all([400, 700].map((weight) => document.fonts.load(`${weight} 12px ${FONT}`)));
  chart.applyOptions({ layout: { fontFamily: `${FONT}, ${SYSTEM_FONT}` } });
}

export function getChartOptions(settings: ChartPageSettings): Options {
  switch (settings.kind) {
    case 'seasonal':
      return getSeasonalOptions(settings);
    case 'tradeFlow':
      return getLineOptions(settings);
    default:
      return getAreaOptions(settings);
  }
}
