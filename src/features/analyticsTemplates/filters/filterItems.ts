import { dequal } from 'dequal';

import { AppConstants } from '@/constants/appConstants';
import { toList } from '@/features/analytics/rules/facets';
import { formatDate, toCalendarDay } from '@/features/analytics/rules/formats';
import {
  ANALYTICS_DATA_TYPES,
  FILTER_NAMES,
  TIME_PERIODS,
} from '@/features/analytics/templateConstants';
import type { FilterValue, FilterValues } from '@/features/analytics/types';
import { ANALYTICS_FILTERS } from '@/hub/names';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { getPeriodName } from '@/utils/periods';

/** The kinds of filters: several values, one value, a range of days, or one of certain days. */
export type FilterKind = 'multiple' | 'single' | 'period' | 'calendar';

/** One row of the filter sheet. */
export type FilterItem = {
  /** Also the route of the screen that it opens. */
  id: string;
  filterName: string;
  title: TextKey;
  kind: FilterKind;
};

type TitleOf<Key> = Key extends `analyticsTemplate.filter.${infer Name}.title` ? Name : never;

const item = (
  key: keyof typeof FILTER_NAMES & keyof typeof ANALYTICS_FILTERS,
  title: TitleOf<TextKey>,
  kind: FilterKind = 'multiple',
): FilterItem => ({
  id: ANALYTICS_FILTERS[key],
  filterName: FILTER_NAMES[key],
  title: `analyticsTemplate.filter.${title}.title`,
  kind,
});

export const ANALYTICS_FILTER_ITEMS: readonly FilterItem[] = [
  item('Frequency', 'frequency', 'single'),
  item('Geography', 'geography'),
  {
    id: ANALYTICS_FILTERS.KeySector,
    filterName: FILTER_NAMES.Sector,
    title: 'analyticsTemplate.filter.sector.title',
    kind: 'multiple',
  },
  item('UOM', 'uom'),
  item('Currency', 'currency'),
  item('GroupName', 'groupName'),
  item('Period', 'period', 'period'),
  item('ProductName', 'productName'),
  item('PointInTime', 'pointInTime', 'calendar'),
  item('ProductionTypeName', 'ProductionTypeName', 'single'),
  item('SupplyTypeName', 'SupplyTypeName'),
  item('SupplySubTypeName', 'SupplySubTypeName'),
  item('ReserveTypeName', 'ReserveTypeName'),
  item('ReserveLocationName', 'ReserveLocationName'),
  item('CostOfSuppliesTypeName', 'CostOfSuppliesTypeName'),
  item('ProductionElementName', 'ProductionElementName'),
  item('ReferenceYear', 'ReferenceYear', 'single'),
  item('CompanyName', 'CompanyName'),
  item('CompanyTypeName', 'CompanyTypeName'),
  item('OwnershipTypeName', 'OwnershipTypeName'),
  item('Load', 'Load', 'single'),
  item('Commodity', 'Commodity'),
  item('View', 'View'),
  item('FlowName', 'flowName'),
  item('Region', 'Region'),
  item('Country', 'Country'),
  item('Factor', 'Factor'),
  item('TimePeriod', 'period', 'single'),
];

/** The rows of those ids, each once; all rows without any. */
export const getItems = (withFilters?: readonly string[]): readonly FilterItem[] =>
  withFilters
    ? [...new Set(withFilters)].flatMap((id) =>
        ANALYTICS_FILTER_ITEMS.filter((row) => row.id === id),
      )
    : ANALYTICS_FILTER_ITEMS;

/** The ids of the rows that a template offers: one for each of its facets, then the period. */
export function getFilterIds(
  dataType: string,
  facets: readonly { Name: string }[],
  values: FilterValues,
): string[] {
  const { Doe, PRODUCTION_COSTS, CrudeSupplyRisk } = ANALYTICS_DATA_TYPES;
  const ids = facets
    .filter(({ Name }) => dataType !== Doe || Name !== FILTER_NAMES.PointInTime)
    .flatMap(({ Name }) => ANALYTICS_FILTER_ITEMS.filter(({ filterName }) => filterName === Name))
    .map(({ id }) => id);
  const hasPeriod =
    dataType === CrudeSupplyRisk
      ? values[FILTER_NAMES.TimePeriod] === TIME_PERIODS.Custom
      : dataType !== PRODUCTION_COSTS;
  return hasPeriod ? [...ids, ANALYTICS_FILTERS.Period] : ids;
}

export function getFilterTitle({ id, title }: FilterItem, dataType: string): string {
  if (dataType === ANALYTICS_DATA_TYPES.FlowVolume && id === ANALYTICS_FILTERS.ProductName) {
    return t('analyticsTemplate.filter.productName.short');
  }
  // Flows are found by the region to which they go.
  if (dataType === ANALYTICS_DATA_TYPES.FlowVolume && id === ANALYTICS_FILTERS.Geography) {
    return t('analyticsTemplate.filter.geography.destination');
  }
  // This row is next to the one that chooses between the latest scores and a period.
  if (dataType === ANALYTICS_DATA_TYPES.CrudeSupplyRisk && id === ANALYTICS_FILTERS.Period)
    return t('analyticsTemplate.filter.period.days');
  return t(title);
}

const withoutAll: readonly string[] = [
  FILTER_NAMES.ProductionTypeName,
  FILTER_NAMES.ReferenceYear,
  FILTER_NAMES.Load,
];

/** The text in a row for the value of its filter. */
export function getFilterSubtitle(
  { kind, filterName }: FilterItem,
  title: string,
  value: FilterValue | undefined,
  offered: readonly string[],
): string {
  const chosen = toList(value);
  const [first = '', second = ''] = chosen;
  const all = t('filtersCommon.allTitle');

  if (kind === 'period') return getPeriodName([first, second]) ?? '';
  if (kind === 'calendar') return formatDate(toCalendarDay(first), AppConstants.DATE_INPUT_FORMAT);
  if (kind === 'single') return first || (withoutAll.includes(filterName) ? '' : all);
  if (!Array.isArray(value)) return all;
  if (chosen.length === 0) return t('analyticsTemplate.filter.select', { title });
  return dequal(chosen, offered)
    ? all
    : chosen.slice(0, AppConstants.MAX_SUBTITLE_ITEMS).join(', ');
}
