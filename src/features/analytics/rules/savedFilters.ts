import { dequal } from 'dequal';

import { compareLocal, isSameName } from '@/utils/compare';
import { getOwn } from '@/utils/getOwn';

import { FILTER_NAMES, FILTER_NAMES_IGNORE } from '../templateConstants';
import type { AnalyticsFacet, FilterValue, FilterValues, SavedFacetFilter } from '../types';
import { getYearToDate } from './defaultFilters';
import { getFilterValue } from './facets';
import { setDefaultValuesForAnalytics } from './filtersMapping';
import { getFormattedDate, toCalendarDay } from './formats';

const DATE_RANGE = 'DateRange';

/** The names of the filters on the web platform, which uses the same record. */
const titles: Readonly<Record<string, string>> = {
  Sector: 'Key Sector',
  GroupName: 'Group Name',
  Period: 'Date Range',
  PointInTime: 'As of',
  ProductionTypeName: 'Supply Type',
  SupplyTypeName: 'Type',
  SupplySubTypeName: 'Sub Type',
  ReserveTypeName: 'Un/Conventional',
  ReserveLocationName: 'Terrain',
  ProductName: 'Product Type',
  ReferenceYear: 'As Of',
  CostOfSuppliesTypeName: 'Cost of Supply Type',
  ProductionElementName: 'Supply Element',
  CompanyName: 'Company Name',
  CompanyTypeName: 'Company Type',
  OwnershipTypeName: 'Ownership Type',
};

/** Leaves out the lists of all names that are offered, so that those which are new later belong to them. */
export const keepNarrowed = (
  saved: readonly SavedFacetFilter[],
  facets: readonly AnalyticsFacet[],
) =>
  saved.filter(({ Name, Values }) => {
    const offered = getFilterValue(facets, Name);
    if (offered.length === 0 || FILTER_NAMES_IGNORE.some((name) => isSameName(name, Name)))
      return true;
    const chosen = new Set(Values.map(({ Value }) => Value));
    return !offered.every((value) => chosen.has(value));
  });

/** The present year moves on with the calendar, if it is not saved. */
const isPresent = (name: string, chosen: FilterValue, facets: readonly AnalyticsFacet[]) =>
  name === FILTER_NAMES.Period
    ? dequal(chosen, getYearToDate())
    : name === FILTER_NAMES.ReferenceYear && chosen === getFilterValue(facets, name).at(-1);

/** The choices among what the facets offer, as they are saved. */
export function getAnalyticsFacetPayload(
  filters: FilterValues,
  facets: readonly AnalyticsFacet[],
): SavedFacetFilter[] {
  const saved = Object.entries(filters).flatMap(([name, chosen = '']) => {
    const isPeriod = name === FILTER_NAMES.Period;
    if (isPresent(name, chosen, facets)) return [];
    return {
      Name: isPeriod ? DATE_RANGE : name,
      Title: getOwn(titles, name) ?? name,
      Values: [chosen].flat().map((value) => ({
        checked: true,
        Value: isPeriod ? getFormattedDate(value) : value,
      })),
    };
  });
  return keepNarrowed(saved, facets);
}

const holdsOneValue = (name: string) =>
  FILTER_NAMES_IGNORE.includes(name) && name !== FILTER_NAMES.PointInTime;

function readChoice(
  name: string,
  values: string[],
  dataType: string,
  facets: readonly AnalyticsFacet[],
): FilterValue {
  if (name === FILTER_NAMES.Period) return [values[0], values[1]].map(toCalendarDay);
  const choice = holdsOneValue(name)
    ? (values[0] ?? '')
    : values.sort((one, other) => compareLocal(one.toLowerCase(), other.toLowerCase()));
  if (choice.length > 0) return choice;
  const facet = facets.find(({ Name }) => isSameName(Name, name));
  return (facet && setDefaultValuesForAnalytics(dataType, facet)) ?? choice;
}

/** The choices in a stored record. Unknown filters are skipped. */
export const readSavedFilters = (
  saved: readonly SavedFacetFilter[],
  dataType: string,
  facets: readonly AnalyticsFacet[],
): FilterValues =>
  Object.fromEntries(
    saved.flatMap(({ Name, Values }) => {
      const name = isSameName(Name, DATE_RANGE)
        ? FILTER_NAMES.Period
        : Object.entries(FILTER_NAMES).find(([key]) => isSameName(key, Name))?.[1];
      const values = Values.map(({ Value }) => Value);
      return name ? [[name, readChoice(name, values, dataType, facets)]] : [];
    }),
  );
