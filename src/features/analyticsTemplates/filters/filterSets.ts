import { getFirstFilters } from '@/features/analytics/rules/defaultFilters';
import { setDefaultValuesForAnalytics } from '@/features/analytics/rules/filtersMapping';
import { ANALYTICS_DATA_TYPES, FILTER_NAMES } from '@/features/analytics/templateConstants';
import type { AnalyticsFacet, FilterValues, Template } from '@/features/analytics/types';
import { getOwn } from '@/utils/getOwn';

import { getViewFilters } from '../views';

const {
  DEMAND,
  SUPPLY,
  PRODUCTION_COSTS,
  PRODUCTION_OWNERSHIP,
  ELECTRICITY_DEMAND,
  Doe,
  FlowVolume,
  CrudeSupplyRisk,
} = ANALYTICS_DATA_TYPES;

type FilterKey = keyof typeof FILTER_NAMES;

const place: FilterKey[] = ['Sector', 'UOM', 'Geography'];
const supplyKinds: FilterKey[] = [
  'SupplyTypeName',
  'SupplySubTypeName',
  'ReserveTypeName',
  'ReserveLocationName',
];

/** The filters that the sheet works on, in the order in which they enter a query. */
const filterSets: Record<string, readonly FilterKey[]> = {
  [DEMAND]: [...place, 'Period', 'PointInTime', 'ProductName'],
  [SUPPLY]: [...place, 'Period', 'Frequency', 'PointInTime', 'ProductionTypeName', ...supplyKinds],
  [PRODUCTION_COSTS]: [
    ...place,
    'PointInTime',
    'ReferenceYear',
    'CostOfSuppliesTypeName',
    ...supplyKinds,
    'ProductionElementName',
  ],
  [PRODUCTION_OWNERSHIP]: [
    ...place,
    'Period',
    'PointInTime',
    ...supplyKinds,
    'CompanyName',
    'CompanyTypeName',
    'OwnershipTypeName',
  ],
  [ELECTRICITY_DEMAND]: ['Frequency', ...place, 'Period', 'PointInTime', 'Load'],
  [Doe]: ['Frequency', ...place, 'Period', 'Commodity'],
  [FlowVolume]: [
    'Frequency',
    ...place,
    'Period',
    'Commodity',
    'ProductName',
    'FlowName',
    'PointInTime',
  ],
  [CrudeSupplyRisk]: ['Sector', 'TimePeriod', 'Region', 'Country', 'Factor', 'Period'],
};

const forecastSet: readonly FilterKey[] = [
  'Frequency',
  'Sector',
  'UOM',
  'Currency',
  'GroupName',
  'Geography',
  'Period',
  'View',
  'Commodity',
];

/** Leaves out the values of filters that the data type does not have. */
export function pickFilterSet(dataType: string, values: FilterValues): FilterValues {
  const names = (getOwn(filterSets, dataType) ?? forecastSet).map((key) => FILTER_NAMES[key]);
  return Object.fromEntries(
    names.filter((name) => name in values).map((name) => [name, values[name]]),
  );
}

/** The filters after "Reset All". */
export function getResetFilters(
  template: Template,
  view: string | undefined,
  facets: readonly AnalyticsFacet[],
): FilterValues {
  const { dataType } = template;
  if (view !== undefined) return pickFilterSet(dataType, getViewFilters(template, view, facets));

  const values = getFirstFilters(dataType, facets);
  for (const facet of facets) {
    // A filter with one value has the one with which the template opens.
    if (!Array.isArray(values[facet.Name])) continue;
    values[facet.Name] = setDefaultValuesForAnalytics(dataType, facet) ?? values[facet.Name];
  }
  return pickFilterSet(dataType, values);
}
