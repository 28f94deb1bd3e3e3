import type { ThemeName } from '@/theme/colors';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotOptions } from '@/utils/highchartProperties';

/** What the page of plots takes from the app's theme and language. */
export type PlotLook = {
  theme: ThemeName;
  colors: { background: string; text: string; grid: string; link: string };
  /** For series without a colour of their own. */
  palette: readonly string[];
  texts: { title: string; reset: string; filter: string; options: string };
  /** Somebody hears what is pressed in the legend. */
  hasControls: boolean;
};

/** What the app calls in the page of plots. */
export type PlotPageFunctions = {
  draw: (options: PlotOptions | AnalyticsChartOptions, look: PlotLook) => void;
};

/** What the legend of an analytics chart tells the app. */
export type PlotEvent =
  | { type: 'analyticsChartFilterOpen' | 'analyticsChartOptionOpen'; data: { datasetId: string } }
  /** `visible` is the state before the press. */
  | { type: 'analyticsChartToggleEye'; data: { name: string; visible: boolean } };
