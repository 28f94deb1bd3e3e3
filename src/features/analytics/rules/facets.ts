import { compareValues, groupBy, isSameName, uniqueBy } from '@/utils/compare';

import {
  ANALYTICS_DATA_TYPES as TYPES,
  FILTER_NAMES,
  FILTER_VARIABLES,
  TimePeriod,
} from '../templateConstants';
import type { AnalyticsFacet, FilterValue } from '../types';
import { entersQuery } from './filtersMapping';
import { isPriceForecast } from './series';

/** What a filter has chosen, whether it holds one value or many. */
export function toList(value: FilterValue | undefined): readonly string[] {
  if (typeof value !== 'string') return value ?? [];
  return value ? [value] : [];
}

/** The order does not matter: a saved choice is sorted differently from its facet. */
export function isSameChoice(one: FilterValue | undefined, other: FilterValue | undefined) {
  const [ones, others] = [new Set(toList(one)), new Set(toList(other))];
  return ones.size === others.size && [...others].every((value) => ones.has(value));
}

/** The values that a filter offers. */
export const getFilterValue = (filterData: readonly AnalyticsFacet[], name: string) =>
  filterData.findLast(({ Name }) => isSameName(Name, name))?.Values.map(({ Value }) => Value) ?? [];

/** What a filter has chosen when a template is first opened. */
export function transformFiltersByName(
  { Name, Values }: AnalyticsFacet,
  dataType: string,
): FilterValue {
  switch (Name) {
    case FILTER_NAMES.Frequency:
      return dataType === TYPES.ELECTRICITY_DEMAND
        ? FILTER_VARIABLES.HOURLY
        : FILTER_VARIABLES.SHORT_TERM;
    // The latest, since charts are in the money of that year.
    case FILTER_NAMES.ReferenceYear:
      return Values.at(-1)?.Value ?? '';
    case FILTER_NAMES.Load:
      return Values[0]?.Value ?? '';
    case FILTER_NAMES.ProductionTypeName:
      return FILTER_VARIABLES.PRODUCTION;
    default:
      return Values.map(({ Value }) => Value);
  }
}

/** The facets of several sources as one list, with the values of all; "PADD 1" is "padd1". */
export const mergeFilterResponse = (...lists: readonly AnalyticsFacet[][]): AnalyticsFacet[] =>
  [...groupBy(lists.flat(), ({ Name }) => Name.toLowerCase()).values()].map((facets) => ({
    Name: facets[0].Name,
    Values: uniqueBy(
      facets.flatMap(({ Values }) => Values),
      ({ Value }) => Value.toLowerCase().replace(/\s/g, ''),
    ),
  }));

/**
 * Removes empty values and other sectors. Sorts points in time from the newest on, all other values
 * ascending.
 */
export function tidyFacet({ Name, Values }: AnalyticsFacet, sector: string): AnalyticsFacet {
  const isSector = isSameName(Name, FILTER_NAMES.Sector);
  const values = Values.filter(({ Value }) => Value && (!isSector || isSameName(Value, sector)));
  values.sort((one, other) => compareValues(one.Value, other.Value));
  return { Name, Values: isSameName(Name, FILTER_NAMES.PointInTime) ? values.reverse() : values };
}

const typesOfOneFrequency: readonly string[] = [
  TYPES.DEMAND,
  TYPES.PRODUCTION_OWNERSHIP,
  TYPES.PRODUCTION_COSTS,
];

function getHiddenFilter(dataType: string) {
  if (isPriceForecast(dataType)) return FILTER_NAMES.PointInTime;
  return typesOfOneFrequency.includes(dataType) ? FILTER_NAMES.Frequency : FILTER_NAMES.GradeName;
}

/** The filters that a template offers, of the facets that the service has. */
export function getOfferedFilters(facets: readonly AnalyticsFacet[], dataType: string) {
  const offered = facets.filter(
    ({ Name, Values }) => Values.length > 0 && !isSameName(Name, getHiddenFilter(dataType)),
  );
  return dataType === TYPES.CrudeSupplyRisk
    ? [...offered.filter(({ Name }) => entersQuery(Name, dataType)), TimePeriod]
    : offered;
}
