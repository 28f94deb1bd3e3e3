import type { LayoutConfiguration } from './shapes';
import type { ChartLayout } from './types';

/** The type of the records that hold layouts. */
export const LAYOUT_TYPE = 'advancedChartingLayout';

export type LayoutChartType = 'AdvancedCharting' | 'forwardCurves';

/** Asks for all layouts, because the service does not say in which order they come. */
export const getLayoutQuery = (chartType: LayoutChartType) =>
  `configKey=${JSON.stringify({ chartType })}&page=1&pageSize=500`;

/** A time without a zone is one in UTC. */
function toSeconds(time: string | undefined) {
  const read = time ? Date.parse(/T[\d:.]+$/.test(time) ? `${time}Z` : time) : Number.NaN;
  return Math.floor((Number.isNaN(read) ? Date.now() : read) / 1000);
}

/** Older layouts of widgets are not marked as such, but can be recognised by their names. */
const widgetName = /^Chart_[\da-z]{1,4}$/;

/** A name for the layout of a new chart in a workspace. */
export const createWidgetName = () => `Chart_${Math.random().toString(36).slice(2, 6)}`;

/** Adds the layouts of those configurations that belong to the chart type. */
export const getChartMetaData = (
  layouts: readonly ChartLayout[],
  configurations: readonly LayoutConfiguration[],
  chartType: LayoutChartType,
  isPublic = false,
): ChartLayout[] => [
  ...layouts,
  ...configurations
    .filter(({ configKey }) => configKey.chartType === chartType)
    .map(({ id, configKey: { name }, payload, updatedAtUtc }) => ({
      id,
      name,
      symbol: payload.symbol,
      resolution: payload.resolution,
      timestamp: toSeconds(updatedAtUtc),
      isPublic,
      isOfWidget: !isPublic && (payload.isOfWidget ?? widgetName.test(name)),
    })),
];

/**
 * The layout that the user saved last. The app and the page must choose the same one, because the
 * app does not tell the page to open the layout that it opens anyway.
 */
export const findLastLayout = <Layout extends ChartLayout>(layouts: readonly Layout[]) =>
  layouts
    .filter(({ isOfWidget }) => !isOfWidget)
    .sort((one, other) => one.timestamp - other.timestamp)
    .at(-1);
