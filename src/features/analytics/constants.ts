/** What a chart search is for. */
export type AnalyticsComponentType = 'advChart' | 'fcChart' | 'analyticsData' | 'analyticsChart';

export const visualizationType = {
  line: 'Line',
  column: 'Column',
  stacked: 'Stacked',
  cumulative: 'Cumulative bar chart',
} as const;

export const mandatoryFiltersCumulativeBarChart: readonly string[] = ['xAxis', 'yAxis'];

/** The facets of prices in the order in which a chart search shows them. */
export const facetsSortOrder: readonly string[] = [
  'Market_Data_Category',
  'Benchmark',
  'Commodity',
  'Delivery_Region',
  'Assessment_Frequency',
  'Contract_Type',
  'Currency',
  'UOM',
  'Delivery_Region_Basis',
  'Originating_Region',
  'Shipping_Terms',
  'Vessel_Class',
  'Cargo_Size',
];

/** Their titles, by their names in lower case. */
export const facetPriceTitleMap: Readonly<Record<string, string>> = Object.fromEntries(
  facetsSortOrder.map((name) => [name.toLowerCase(), name.replaceAll('_', ' ')]),
);

/** Keys of a widget's filter that are no columns of its data set. */
export const exludedAnalyticsFilters: readonly string[] = [
  'customDateRange',
  'period',
  'chartType',
  'targetCurrency',
  'targetUOM',
];

/** Never conditions of a query. */
export const analyticsIgnoreColumns: readonly string[] = [
  'Period',
  'Date Range',
  'Aggregation',
  'As Of',
];

export const analyticsWidgetExportedFields: readonly string[] = ['My Calculations'];

export const defaultDataTypeFcChart: readonly string[] = ['Forward Curve'];

export const analyticsYearFullFormMap: Readonly<Record<string, string>> = {
  '1Y': 'One Year',
  '3Y': 'Three Year',
  Custom: 'Custom Range',
};

export const analyticsYearShortFormMap: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(analyticsYearFullFormMap).map(([short, full]) => [full, short]),
);
