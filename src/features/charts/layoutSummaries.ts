import type { LayoutConfiguration } from './shapes';
import type { ChartLayout } from './types';

/** The type of the records that hold layouts. */
export const LAYOUT_TYPE = 'advancedChartingLayout';

export type LayoutChartType = 'AdvancedCharting' | 'forwardCurves';

/** How many layouts of each collection are read: to find the last one, and to find any. */
export const LAYOUT_PAGE_SIZES = { recent: 20, all: 500 } as const;

export const getLayoutQuery = (chartType: LayoutChartType, pageSize: number) =>
  `configKey=${JSON.stringify({ chartType })}&page=1&pageSize=${pageSize}`;

/** A time without a zone is one in UTC. */
function toSeconds(time: string | undefined) {
  const read = time ? Date.parse(/T[\d:.]+$/.test(time) ? `${time}Z` : time) : Number.NaN;
  return Math.floor((Number.isNaN(read) ? Date.now() : read) / 1000);
}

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
    .map(({ id, configKey: { name }, payload: { symbol, resolution }, updatedAtUtc }) => ({
      id,
      name,
      symbol,
      resolution,
      timestamp: toSeconds(updatedAtUtc),
      isPublic,
    })),
];

/**
 * The app and the page must choose the same one, because the app does not tell the page to open the
 * layout that it opens anyway.
 */
export const findLastLayout = <Layout extends ChartLayout>(layouts: readonly Layout[]) =>
  [...layouts].sort((one, other) => one.timestamp - other.timestamp).at(-1);
