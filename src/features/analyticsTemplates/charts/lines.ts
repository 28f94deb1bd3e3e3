import type { PlotPoint } from '@/features/charts/chartPageTypes';
import { getSeriesColors, type ThemeName } from '@/theme/colors';

/** One line of a chart. */
export type AnalyticChartSeries = {
  /** Its id on the page, and its name in the legend. */
  mediumDescription: string;
  color: string;
  /** Oldest first. */
  data: PlotPoint[];
  /** A reference line, such as an average; thin and dashed. */
  isBand?: boolean;
};

export function getSeriesColor(theme: ThemeName, index: number): string {
  const palette = getSeriesColors(theme);
  return palette[index % palette.length] ?? '';
}

export const roundTo = (decimals: number, value: number) => Number(value.toFixed(decimals));
