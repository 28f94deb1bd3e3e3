export type CumulativeChartFilter = {
  Name: string;
  label: string;
  /** Fixed choices. */
  value: readonly { label: string; value: string }[];
  /** The facet whose values are the choices. */
  facetFilterName: string;
};

/** A rule for some data sets of some sectors. */
export type DataSetRule = {
  sector: readonly string[];
  /** If empty, the rule is for data sets without one of their own. */
  provider: readonly string[];
  pageSize: number;
  aggregationField?: readonly string[];
  excludedDataTypes: readonly string[];
  excludedFacetFields: readonly string[];
  formulaMapping?: { requireCAGR: boolean };
  cumulativeBarChartEnabled?: boolean;
  cumulativeChartFilters?: readonly CumulativeChartFilter[];
  defaultLookUp?: string;
};

const rule = (sector: string[], provider: string[], rest: Partial<DataSetRule>): DataSetRule => ({
  sector,
  provider,
  pageSize: 10_000,
  excludedDataTypes: [],
  ...rest,
  excludedFacetFields: ['Provider', 'DataType', 'Sector', ...(rest.excludedFacetFields ?? [])],
});

export const AGGREGATION = 'Aggregation';

const chemicals = ['Chemicals', 'Petrochemicals'];
const crude = ['Crude', 'Crude Oil'];
const oils = [...crude, 'Refined Products', 'Fuels and Refining'];
const aggregationField = [AGGREGATION];
const formulaMapping = { requireCAGR: true };
const excludedDataTypes = ['Drennik Arbitrages', 'Drennik Margins', 'Global Price Risk'];

export const filtersMapping: readonly DataSetRule[] = [
  rule(chemicals, [], { aggregationField, excludedFacetFields: ['Currency'], formulaMapping }),
  rule(chemicals, ['Price Forecast Long Term', 'Price Forecast Short Term'], { formulaMapping }),
  rule(crude, [], { excludedDataTypes }),
  rule(oils, ['Energy Demand Short Term'], { aggregationField, excludedDataTypes }),
  rule(oils, ['Weekly Doe Oil Inventory Forecast'], {
    excludedFacetFields: ['AssociatedSymbol', 'Commodity', 'EIA_Curve_Name'],
  }),
  rule(
    crude,
    [
      'Energy Cost Of Supplies Long Term',
      'Energy Ownership Long Term',
      'Energy WOS Short Term',
      'Energy WOS Long Term',
    ],
    { aggregationField },
  ),
  rule(['Fuels and Refining'], ['Refinery Costs & Margin Analytics'], {
    aggregationField,
    cumulativeBarChartEnabled: true,
    defaultLookUp: 'refinery',
    cumulativeChartFilters: [
      { Name: 'xAxis', label: 'X-Axis', value: [], facetFilterName: 'Metric' },
      { Name: 'yAxis', label: 'Y-Axis', value: [], facetFilterName: 'Metric' },
      {
        Name: 'ordering',
        label: 'Ordering',
        value: ['Ascending', 'Descending'].map((value) => ({ label: value, value })),
        facetFilterName: '',
      },
      { Name: 'highlights', label: 'Highlights', value: [], facetFilterName: '' },
    ],
  }),
];

export const findSectorRule = (sector: string) =>
  filtersMapping.find((one) => one.sector.includes(sector));

export const findExactRule = (sector: string, dataType: string) =>
  filtersMapping.find((one) => one.sector.includes(sector) && one.provider.includes(dataType));

export const findRule = (sector: string, dataType: string) =>
  findExactRule(sector, dataType) ?? findSectorRule(sector);
