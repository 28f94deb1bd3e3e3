import type { ChartProperties } from '@/features/charts/chartPageTypes';

const scaleMargins = { top: 0.3, bottom: 0.25 };
const crosshairLine = { visible: true, labelVisible: true };

/** The options of a template's line charts: values at the left, days below, no grid. */
export const chartProperties = (isDarkTheme: boolean): ChartProperties => ({
  localization: { locale: 'en-US' },
  handleScale: {
    axisDoubleClickReset: false,
    mouseWheel: true,
    pinch: true,
    axisPressedMouseMove: { time: true, price: true },
  },
  handleScroll: {
    mouseWheel: true,
    pressedMouseMove: true,
    horzTouchDrag: true,
    vertTouchDrag: true,
  },
  rightPriceScale: { scaleMargins, visible: false, borderVisible: false },
  leftPriceScale: {
    scaleMargins,
    visible: true,
    borderVisible: true,
    borderColor: isDarkTheme ? '#525252' : '#2B2B43',
  },
  layout: {
    backgroundColor: isDarkTheme ? '#222' : '#FFFFFF',
    textColor: isDarkTheme ? '#AFAFAF' : '#000000',
    fontSize: 12,
    fontFamily: 'AkkuratProTT-Regular',
  },
  grid: { vertLines: { visible: false }, horzLines: { visible: false } },
  crosshair: { vertLine: crosshairLine, horzLine: crosshairLine },
  priceScale: { autoScale: true },
  timeScale: {
    timeVisible: false,
    secondsVisible: false,
    borderColor: isDarkTheme ? '#525252' : 'rgba(197, 203, 206, 0.4)',
  },
});
