import type {
  ChartingEvent,
  ChartingPageSettings,
  ChartingTheme,
} from '@/features/charts/chartingPageTypes';
import { formatPattern } from '@/utils/formatPattern';
import { getUserOffset } from '@/utils/zoneOffsets';

import { post, receive } from '../bridge';

declare global {
  interface Window {
    // Set by the app before the page's own scripts run.
    chartingPage: ChartingPageSettings;
  }
}

const { datePattern, timePattern, zone } = window.chartingPage;
export const { texts, language } = window.chartingPage;

export const notify = (data: string) => post<ChartingEvent>({ type: 'onNotification', data });

/**
 * Starts the page when the app calls `init`, and then offers the functions that `start` returns.
 */
export function startOnInit<Init>(start: (init: Init) => object) {
  let isStarted = false;
  document.documentElement.lang = language;
  receive({
    init(payload: Init) {
      if (isStarted) return;
      isStarted = true;
      receive(start(payload));
      post<ChartingEvent>({ type: 'onChartReady' });
    },
  });
}

const colorNames = [
  'panel',
  'headText',
  'bodyText',
  'label',
  'border2',
  'fadeLine',
  'link',
  'error',
  'long',
  'accent',
  'flashTagText',
  'filterFill',
] as const;

/** Passes the app's colours to the style sheet. */
export function applyTheme({ colors, theme }: ChartingTheme) {
  const { style } = document.documentElement;
  style.colorScheme = theme;
  for (const name of colorNames) style.setProperty(`--${name}`, colors[name]);
}

/** Creating a format is slow, so it is done once, when first needed. */
export function createDateFormat(options: Intl.DateTimeFormatOptions) {
  let format: Intl.DateTimeFormat | undefined;
  return (seconds: number) => {
    format ??= new Intl.DateTimeFormat(language, { ...options, timeZone: 'UTC' });
    return format.format(seconds * 1000);
  };
}

const createPatternFormat = (pattern: string) => (seconds: number) =>
  formatPattern(seconds * 1000, pattern, 0);

export const formatDay = createPatternFormat(datePattern);
/** The day and the month, in the same order. */
export const formatDayOfYear = createPatternFormat(datePattern.replace(/^[^DM]+|[^DM]+$/g, ''));
/** The day of a moment by the user's own clocks; those of prices are days without a time. */
export const formatOwnDay = (seconds: number) =>
  formatPattern(seconds * 1000, datePattern, getUserOffset(zone, seconds * 1000));
export const formatTime = createPatternFormat(timePattern);
export const formatHour = createPatternFormat(`${datePattern} ${timePattern}`);
