import type { ThemeName } from '@/theme/colors';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotOptions } from '@/utils/highchartProperties';

/** The theme and texts that the page of plots gets from the app. */
export type PlotLook = {
  theme: ThemeName;
  colors: { background: string; text: string; grid: string; link: string };
  /** For series without a colour of their own. */
  palette: readonly string[];
  texts: { title: string; reset: string; filter: string; options: string };
  /** The app reacts to presses in the legend. */
  hasControls: boolean;
};

/** What the app calls in the page of plots. */
export type PlotPageFunctions = {
  draw: (options: PlotOptions | AnalyticsChartOptions, look: PlotLook) => void;
};

/** The messages of the legend of an analytics chart. */
export type PlotEvent =
  | { type: 'analyticsChartFilterOpen' | 'analyticsChartOptionOpen'; data: { datasetId: string } }
  /** `visible` is the state before the press. */
  | { type: 'analyticsChartToggleEye'; data: { name: string; key: string; visible: boolean } };
