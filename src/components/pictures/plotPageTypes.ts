import type { ThemeName } from '@/theme/colors';
import type { PlotOptions } from '@/utils/highchartProperties';

/** What the page of plots takes from the app's theme and language. */
export type PlotLook = {
  theme: ThemeName;
  colors: { background: string; text: string; grid: string; link: string };
  /** For series without a colour of their own. */
  palette: readonly string[];
  texts: { title: string; reset: string };
};

/** What the app calls in the page of plots. */
export type PlotPageFunctions = { draw: (options: PlotOptions, look: PlotLook) => void };
