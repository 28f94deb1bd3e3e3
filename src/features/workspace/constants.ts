/** The keys under which the structured heards widget keeps its filters. */
export const DEFAULT_STRUCTURED_HEARDS_MAP = {
  Market: 'Market',
  geography: 'Geography',
  commodity: 'Commodity',
  pageNumber: 'Page Number',
  period: 'Period',
  keyWord: 'Keyword',
  serviceLine: 'Service Line',
} as const;

/** What the market-on-close widgets store with their market. */
export const defaultMOCPriceData = {
  isShow: true,
  options: null,
  isSelected: false,
  isPartlySelected: false,
} as const;

/** Marks results of an analytics widget that are drawn in a special way. */
export const ANALYTICS_TYPE = {
  myCalculations: 'myCalculations',
  cumulativeChart: 'cumulativeChart',
} as const;

/** The messages of the analytics chart page to its widget. */
export const AnalyticsEventType = {
  AnalyticsChartFilterOpen: 'analyticsChartFilterOpen',
  AnalyticsChartToggleEye: 'analyticsChartToggleEye',
  AnalyticsChartOptionOpen: 'analyticsChartOptionOpen',
} as const;

/** Keys under "workspace.analyticData"; the last one is shown as it is. */
export const WidgetMessage = {
  MAX_DATA: 'maxData',
  MAX_NAMES: 'maxNames',
  MAX_SERIES: 'maxSeries',
  NO_DATA: 'No data matches your selections. Please edit filter to display content.',
} as const;
export type WidgetMessage = (typeof WidgetMessage)[keyof typeof WidgetMessage];
