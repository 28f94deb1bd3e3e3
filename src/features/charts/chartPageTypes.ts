/** A point as the app hands it over; `time` is "YYYY-MM-DD", or "MMM-DD" in a seasonal chart. */
export type PlotPoint = { time: string; value: number };

export type LineStyle = 0 | 1 | 2 | 3 | 4;

export type SeriesRequest = {
  /** Adding with a known id replaces that series. */
  id: string;
  title?: string;
  color: string;
  /** In ascending order of time. */
  data: readonly PlotPoint[];
  /** Upper colour of the fill under an area. */
  topColor?: string;
  lineWidth?: number;
  /** 0 solid, 1 dotted, 2 dashed, 3 large dashes, 4 sparse dots. */
  lineStyle?: LineStyle;
};

/** 0 normal, 1 logarithmic, 2 percentage, 3 indexed to 100. */
export type ScaleMode = 0 | 1 | 2 | 3;

/** The functions of the chart page that the app can call. */
export type ChartPageFunctions = {
  addSeries: (
    id: string,
    title: string | undefined,
    color: string,
    topColor: string,
    data: readonly PlotPoint[],
    lineWidth?: number,
    lineStyle?: LineStyle,
  ) => void;
  updateSeries: (id: string, data: readonly PlotPoint[]) => void;
  removeSeries: (id: string) => void;
  removeAllSeries: () => void;
  setScaleMode: (mode: ScaleMode) => void;
};

/** Options in the form of the page's charting library. */
export type ChartProperties = Record<string, unknown>;

/** The settings that the page gets before its own scripts run. */
export type ChartPageSettings = {
  /** An area over time, the years of one series over each other, or the caller's own lines. */
  kind: 'area' | 'seasonal' | 'tradeFlow';
  theme: 'dark' | 'light';
  colors: Record<'background' | 'text' | 'strong' | 'border' | 'crosshair' | 'label', string>;
  language: string;
  /** The pattern of a day, as the user's culture writes it. */
  datePattern: string;
  /** From January to December, in the language of the interface: whole if the chart is seasonal. */
  monthNames: readonly string[];
  /** Leaves out everything that only works by touch. */
  isStill: boolean;
  /** For all kinds except "area". */
  properties: ChartProperties;
};
