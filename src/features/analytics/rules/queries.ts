import { isSameName } from '@/utils/compare';

import {
  ANALYTICS_DATA_TYPES as TYPES,
  DOE_SYMBOLS_CONSTANT,
  FILTER_NAMES,
} from '../templateConstants';
import type { AnalyticsFacet, FilterValues } from '../types';
import { getFilterValue, isSameChoice, toList } from './facets';
import { entersQuery, filterNameMapping } from './filtersMapping';

/** Values are not escaped, because the service has no way to do that. */
const toInList = (field: string, values: readonly string[]) =>
  `${field} IN (${values.map((value) => `"${value}"`).join(',')})`;

export const toCondition = (field: string, values: readonly string[]) =>
  values.length > 1 ? toInList(field, values) : `${field} : "${values[0]}"`;

/** Choosing none or all of the offered values both ask for everything. */
export const narrows = (
  values: readonly string[],
  filterData: readonly AnalyticsFacet[],
  name: string,
) => Boolean(values[0]) && !isSameChoice(values, getFilterValue(filterData, name));

/** The conditions of what is chosen, each followed by " and ". */
export function getFiltersQuery(
  filters: FilterValues,
  dataType: string,
  filterData: readonly AnalyticsFacet[],
  source?: string,
) {
  // This source gets its commodities as a member of the request.
  const isSentApart = (name: string) =>
    source === TYPES.DoeOilInventory && isSameName(name, FILTER_NAMES.Commodity);

  return Object.entries(filters)
    .filter(([name]) => entersQuery(name, dataType) && !isSentApart(name))
    .filter(([name, value = '']) =>
      typeof value === 'string' ? value !== '' : narrows(value, filterData, name),
    )
    .map(([name, value]) => `${toCondition(filterNameMapping(name, dataType), toList(value))} and `)
    .join('');
}

/** The search for the weekly petroleum symbols, which name their region in their description. */
export function getAnalyticsSymbolsDoeQuery(
  filters: FilterValues,
  filterData: readonly AnalyticsFacet[],
) {
  const conditions = [toInList('Code', DOE_SYMBOLS_CONSTANT)];
  for (const name of [FILTER_NAMES.Commodity, FILTER_NAMES.UOM]) {
    const values = toList(filters[name]);
    if (values.length > 0) conditions.push(toInList(name, values));
  }
  const regions = toList(filters.Geography);
  if (narrows(regions, filterData, FILTER_NAMES.Geography) && !regions.includes('United States')) {
    conditions.push(`(${regions.map((region) => `description : "*${region}*"`).join(' OR ')})`);
  }
  return conditions.join(' AND ');
}
