type DataSetSeries = {
  name: string;
  /** Tells it from others of the same name, such as the same price in another currency. */
  key: string;
  color?: string;
  visible: boolean;
  /** The id of its data set, which the page names when a control is pressed. */
  dataset: string;
  hideFilter: boolean;
  hideOptions: boolean;
};

/** Values over time. One series of bars turns the whole chart on its side. */
export type DatedSeries = DataSetSeries & {
  type: 'line' | 'column' | 'bar';
  stacking?: 'normal';
  /** In the order of time. Null leaves a gap. */
  data: readonly (readonly [time: number, value: number | null])[];
  /** The place of its value axis. */
  yAxis: number;
  tooltip: { valueDecimals: number; valueSuffix: string };
};

/** One of the adjoining rectangles of a cumulative chart. */
export type RectangleSeries = DataSetSeries & {
  type: 'area';
  /** Shown in place of the name. */
  label: string;
  /** Its outline, with a point in the middle of the top that can carry a mark. */
  data: readonly { x: number; y: number; isMarked?: boolean }[];
  w: number;
  h: number;
  /** The widths up to and with its own. */
  xCumulative: number;
};

type TitledAxis = { title: { text: string }; opposite?: boolean };

/** A chart of the data sets of a widget. */
export type AnalyticsChartOptions = {
  isAnalyticsChart: true;
  xAxis: TitledAxis | { type: 'datetime' };
  yAxis: readonly TitledAxis[];
  series: readonly (DatedSeries | RectangleSeries)[];
};
