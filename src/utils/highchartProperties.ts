import { readDate } from './readDate';

export type PlotMarker = { symbol: 'circle' | 'cross'; radius: number; lineWidth: number };

/** A point of a line. What it says of an order makes its tooltip. */
export type PlotPoint = {
  x: number;
  /** Null breaks the line. */
  y: number | null;
  marker?: PlotMarker;
  OrderState?: string;
  OrderType?: string;
  OrderDerived?: boolean;
  MarketMakerMnemonic?: string;
  CounterPartyMnemonic?: string;
};

export type PlotSeries = {
  name: string;
  /** Points, or one value for each category. */
  data: readonly (PlotPoint | number | null)[];
  color?: string;
  dashStyle?: 'Solid' | 'ShortDot';
  /** Series that are linked to another share its entry in the legend. */
  id?: string;
  linkedTo?: string;
};

/** Stands between a group and its member in the name of a category, such as "Imports: Africa". */
export const GROUP_END = ': ';

type Axis = { title?: { text: string }; labels: { style: { color: string } } };

/** A line across the chart at a time of day, "HH:mm:ss" in UTC. */
export type PlotLine = { color: string; width: number; value: string };

/** The complete description of a chart, in a form that JSON can write. */
export type PlotOptions = {
  chart: { type: string; spacingBottom?: number };
  /** What the chart shows. While that stays the same, so do the zoom and the hidden series. */
  subject?: string;
  series: readonly PlotSeries[];
  xAxis: Axis & { type?: 'datetime'; categories?: readonly string[]; plotLines?: PlotLine[] };
  yAxis: Axis;
  /** Minutes by which the times that are shown are behind UTC. */
  time?: { timezoneOffset: number };
  /** Midnight UTC of the day of the plot lines; that of the first point unless given. */
  selectedDate?: number;
  lang?: { noData: string };
};

type MOCChartProps = {
  strip?: string;
  /** Hours east of UTC. */
  userOffset?: number;
  /** The title of the time axis. */
  clientTimeZone?: string;
  series?: readonly PlotSeries[];
  /** "MM/DD/YYYY". */
  selectedDate?: string;
  marketData?: { StartTime: string; EndTime: string } | null;
};

type ColumnChartProps = {
  type: string;
  view?: string;
  categories?: readonly string[];
  series?: readonly PlotSeries[];
  /** The title of the value axis. */
  title?: string;
};

type ChartRequest = { isDarkTheme: boolean; spacingBottom?: number } & (
  { type: 'MOC'; chartProps: MOCChartProps } | { type: 'OTF' | 'CSR'; chartProps: ColumnChartProps }
);

const DEFAULT_OFFSET = -5;

/** The options of the convergence chart, and of the columns of trade flows and supply risks. */
export function CustomHighChartProperties(request: ChartRequest): PlotOptions {
  const { isDarkTheme, spacingBottom } = request;
  const labels = { style: { color: isDarkTheme ? '#FFFFFF' : '#222' } };

  if (request.type !== 'MOC') {
    const { type, view, categories = [], series = [], title } = request.chartProps;
    return {
      chart: { type, spacingBottom },
      subject: view,
      series,
      xAxis: { categories, labels },
      yAxis: { title: title ? { text: title } : undefined, labels },
    };
  }

  const { strip, userOffset, clientTimeZone = '', series = [], marketData } = request.chartProps;
  const day = readDate(request.chartProps.selectedDate ?? '', { inUTC: true });
  return {
    chart: { type: 'line', spacingBottom },
    subject: strip,
    series,
    time: { timezoneOffset: -60 * (userOffset ?? DEFAULT_OFFSET) },
    selectedDate: Number.isNaN(day) ? undefined : day,
    lang: { noData: 'There is no MOC activity' },
    yAxis: { title: { text: 'Price' }, labels },
    xAxis: {
      type: 'datetime',
      title: { text: clientTimeZone },
      labels,
      plotLines: marketData
        ? [
            { color: labels.style.color, width: 1, value: marketData.StartTime },
            { color: '#aaa', width: 2, value: marketData.EndTime },
          ]
        : [],
    },
  };
}
