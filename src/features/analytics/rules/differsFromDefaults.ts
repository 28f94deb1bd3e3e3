import {
  ANALYTICS_DATA_TYPES as TYPES,
  FILTER_NAMES,
  FILTER_NAMES_IGNORE,
  FILTER_VARIABLES,
  TIME_PERIODS,
} from '../templateConstants';
import type { AnalyticsFacet, FilterValues, Template, View } from '../types';
import {
  getCrudeSupplyRiskDefaultFiltersByType,
  getTradeFlowDefaultFiltersByType,
  getYearToDate,
} from './defaultFilters';
import { getFilterValue, isSameChoice, toList } from './facets';

type Facets = readonly AnalyticsFacet[];

const choiceFilters = Object.values(FILTER_NAMES).filter(
  (name) => !FILTER_NAMES_IGNORE.includes(name),
);

const isSetApartFrom = (value: string | undefined, ...usual: (string | undefined)[]) =>
  Boolean(value) && !usual.includes(value);

/** A filter without chosen values has no effect. */
const hasOtherChoice = (chosen: FilterValues, defaults: FilterValues, facets: Facets) =>
  choiceFilters.some(
    (name) =>
      toList(chosen[name]).length > 0 &&
      !isSameChoice(chosen[name], defaults[name] ?? getFilterValue(facets, name)),
  );

function generalFiltersCompare(chosen: FilterValues, facets: Facets) {
  const [from, to] = chosen.Period ?? [];
  const offered = (name: string) => getFilterValue(facets, name);
  return (
    isSetApartFrom(chosen.Frequency, FILTER_VARIABLES.SHORT_TERM, FILTER_VARIABLES.HOURLY) ||
    isSetApartFrom(from, getYearToDate()[0]) ||
    Boolean(to) ||
    isSetApartFrom(chosen.ReferenceYear, offered(FILTER_NAMES.ReferenceYear).at(-1)) ||
    isSetApartFrom(chosen.ProductionTypeName, FILTER_VARIABLES.PRODUCTION) ||
    isSetApartFrom(chosen.Load, offered(FILTER_NAMES.Load)[0]) ||
    Boolean(chosen.PointInTime?.[0]) ||
    hasOtherChoice(chosen, {}, facets)
  );
}

const hasOtherDay = (chosen: FilterValues, defaults: FilterValues, side: 0 | 1) =>
  (chosen.Period?.[side] ?? '') !== defaults.Period?.[side];

const OTFFiltersCompare = (chosen: FilterValues, defaults: FilterValues, facets: Facets) =>
  isSetApartFrom(chosen.Frequency, defaults.Frequency) ||
  hasOtherDay(chosen, defaults, 0) ||
  hasOtherDay(chosen, defaults, 1) ||
  !isSameChoice(chosen.ProductName ?? defaults.ProductName, defaults.ProductName) ||
  Boolean(chosen.PointInTime?.length) ||
  hasOtherChoice(chosen, defaults, facets);

const CSRFiltersCompare = (chosen: FilterValues, defaults: FilterValues, facets: Facets) =>
  (defaults['Time Period'] === TIME_PERIODS.Custom && hasOtherDay(chosen, defaults, 0)) ||
  hasOtherDay(chosen, defaults, 1) ||
  hasOtherChoice(chosen, defaults, facets);

/** Whether the button of a template's filter shows as active. */
export function differsFromDefaults(
  chosen: FilterValues,
  facets: Facets,
  { sector, dataType }: Template,
  view: View | undefined,
) {
  if (dataType === TYPES.FlowVolume) {
    const defaults = getTradeFlowDefaultFiltersByType(sector, dataType, view?.name, facets);
    return OTFFiltersCompare(chosen, defaults, facets);
  }
  if (dataType === TYPES.CrudeSupplyRisk) {
    const defaults = getCrudeSupplyRiskDefaultFiltersByType(dataType, view?.name, facets);
    return CSRFiltersCompare(chosen, defaults, facets);
  }
  return generalFiltersCompare(chosen, facets);
}
