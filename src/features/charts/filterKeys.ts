/** The keys of the facets in a chart search. */
export const CHART_FILTER_MAP = {
  DataType: 'Data Type',
  Sector: 'Sector',
  /** A data set's own facet "Sector", which must not be taken for the sector of the search. */
  SectorNonTimeSeries: 'SectorNonTimeSeries',
  Provider: 'Provider',
  ChartType: 'chartType',
  Period: 'period',
  DateRange: 'customDateRange',
  xAxis: 'xAxis',
  yAxis: 'yAxis',
  ordering: 'ordering',
  AsOfDate: 'AsOf',
} as const;

export const SINGLE_SELECTED_FILTERS: readonly string[] = [
  CHART_FILTER_MAP.DataType,
  CHART_FILTER_MAP.Sector,
  CHART_FILTER_MAP.ChartType,
  CHART_FILTER_MAP.xAxis,
  CHART_FILTER_MAP.yAxis,
  CHART_FILTER_MAP.ordering,
];
