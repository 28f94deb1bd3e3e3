/** The place that opens a chart search. */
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

/** The titles of the facets, by their names in lower case. */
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

/** Columns that are never conditions of a query. */
export const analyticsIgnoreColumns: readonly string[] = [
  'Period',
  'Date Range',
  'Aggregation',
  'As Of',
];

/** The user's own calculations, which the service lists among its data sets. */
export const excludedDatatype = { calculations: 'My Calculations' } as const;

export const analyticsWidgetExportedFields: readonly string[] = [excludedDatatype.calculations];

/** The time-series service calls a data type a provider. */
export const analyticsSearchNames = { Provider: 'Provider' } as const;

export const defaultDataTypeFcChart: readonly string[] = ['Forward Curve'];

export const analyticsYearFullFormMap: Readonly<Record<string, string>> = {
  '1Y': 'One Year',
  '3Y': 'Three Year',
  Custom: 'Custom Range',
};

export const analyticsYearShortFormMap: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(analyticsYearFullFormMap).map(([short, full]) => [full, short]),
);

/** From the most to the least frequent. */
export const frequencies: readonly string[] = ['Daily', 'Weekly', 'Monthly', 'Quarterly', 'Annual'];

/** For each frequency, the index in `frequencies` from which entries are less frequent. */
export const frequencyMapping: Readonly<Record<string, number>> = {
  hourly: 0,
  daily: 1,
  weekly: 2,
  monthly: 3,
  quarterly: 4,
  yearly: 5,
};

/** Fields that a series' metadata holds wholly in lower case. */
export const nameFFIgnoreCase: readonly string[] = ['PADD', 'UOM'];

/** The columns of the user's calculations; `name` is the member that fills one. */
export const analyticsCalculationConfig = {
  facetFields: [
    { Description: 'Name', name: 'name' },
    { Description: 'Calculation Type', name: 'calculationtype' },
    { Description: 'Currency', name: 'currency' },
    { Description: 'UOM', name: 'UOM' },
    { Description: 'Shift By', name: 'shiftBy' },
    { Description: 'Symbols', name: 'symbols' },
    { Description: 'Date', name: 'date' },
  ],
} as const;

/** The rows of a widget's options, in their order. */
export const optionsConversionTypes = {
  uom: 'UOM Conversion',
  currency: 'Currency Conversion',
  frequency: 'Frequency Conversion',
  view: 'Views Conversion',
  aggregate: 'Aggregate Conversion',
  decimalPlaces: 'Decimal Places',
} as const;

export const availableAggregateTypesInitialState = {
  view: ['Raw', 'Change'],
  aggregate: ['Total', 'Average'],
} as const;
