import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import type { FacetField, FacetValues, NonTimeSeriesDataSet } from '@/records/series/types';
import { compareLocal, isSameName } from '@/utils/compare';
import { getOwn } from '@/utils/getOwn';
import { readDate } from '@/utils/readDate';

import {
  type AnalyticsComponentType,
  analyticsYearFullFormMap,
  facetsSortOrder,
} from './constants';
import { findRule } from './dataSetRules';
import { formatAsOfDate } from './rules/formats';

/** One row of a list of filters. */
export type AnalyticsFilterItem = {
  key: string;
  /** The key is shown if it is missing. */
  displayName?: string;
  /** What is selected. */
  values: readonly string[];
  allValues: readonly string[];
  isVisible: boolean;
  /** It repeats the sector or the data type. */
  isIgnored?: boolean;
};

type FilterValue = string | { label: string; value: string };

/** The selections of such a list, as a widget keeps them. */
export type FormattedFacetData = Record<
  string,
  | {
      label: string;
      name?: string;
      value: readonly FilterValue[] | string | number;
      /** Every value is selected, so nothing is left out: not even what has no value. */
      isAll?: boolean;
    }
  | readonly FacetField[]
  | undefined
>;

export const hasSelection = (item: AnalyticsFilterItem | undefined) => Boolean(item?.values[0]);

/** Whether every offered value is selected. A saved selection can also name others. */
export function hasAll({ values, allValues }: Pick<AnalyticsFilterItem, 'values' | 'allValues'>) {
  const selected = new Set(values);
  return allValues.length > 0 && allValues.every((value) => selected.has(value));
}

export const findItem = (items: readonly AnalyticsFilterItem[], key: string) =>
  items.find((item) => item.key === key);

/** The values that an applied filter has selected under a key. */
export function getFilterValues(
  key: string,
  filter: FormattedFacetData = {},
  part: 'label' | 'value' = 'label',
): string[] {
  const entry = getOwn(filter, key);
  if (!entry || !('value' in entry) || typeof entry.value !== 'object') return [];
  return entry.value.map((one) => (typeof one === 'string' ? one : one[part]));
}

export const getNonTSDataConfig = (
  dataSets: readonly NonTimeSeriesDataSet[],
  sector: string,
  dataType?: string,
) =>
  dataSets.filter(
    (one) =>
      one.sector.includes(sector.toLowerCase()) &&
      (dataType === undefined || isSameName(one.dataType, dataType)),
  );

const lastFields = ['currency', 'uom'];

/** The fields of a data set that are offered, in their order. */
export function sanitizeFieldsParams(
  fields: readonly FacetField[],
  sector: string,
  dataType: string,
) {
  const rule = findRule(sector, dataType);
  const rank = ({ Name }: FacetField) => lastFields.indexOf(Name.toLowerCase());
  const customCols = fields
    .filter(({ Name }) => !rule?.excludedFacetFields.includes(Name))
    .sort((one, other) => rank(one) - rank(other));
  const aggregation = rule?.aggregationField?.join(',');
  if (aggregation)
    customCols.push({
      Name: aggregation,
      Description: aggregation,
      isHidden: false,
      aggregationField: true,
    });
  return { customCols, dataTypeCols: customCols.map(({ Name }) => Name) };
}

/** Each day once, the newest first. */
function listAsOfDates(dates: readonly string[]) {
  const sorted = [...dates].sort((one, other) => (readDate(other) || 0) - (readDate(one) || 0));
  return [...new Set(sorted.map((date) => formatAsOfDate(date) || date))];
}

/** Nobody could tell what a value without a name stands for. */
const hasName = (value: string) => value.trim() !== '';

const listValues = ({ Name, Values }: FacetValues) => {
  const values = Values.map(({ Value }) => Value).filter(hasName);
  // The periods are buttons, and the dates a range: their order has a meaning.
  if (Name === KEYS.Period || Name === KEYS.DateRange) return values;
  return Name === KEYS.AsOfDate ? listAsOfDates(values) : values.sort(compareLocal);
};

/** The facets of prices that a chart search offers, each once and in its place. */
export const updateFilterNamesOrder = (
  facets: readonly { Name?: string; Values: FacetValues['Values'] }[],
): FacetValues[] =>
  facetsSortOrder.flatMap((Name) => {
    const facet = facets.find((one) => one.Name === Name);
    return facet ? { Name, Values: facet.Values } : [];
  });

/** A row for each facet that has values. */
export const sanitizeFilterResponse = (
  facets: readonly FacetValues[],
  fields: readonly FacetField[] = [],
  filter?: FormattedFacetData,
): AnalyticsFilterItem[] =>
  facets
    .map((facet) => ({
      key: facet.Name === KEYS.Sector ? KEYS.SectorNonTimeSeries : facet.Name,
      displayName: fields.find(({ Name }) => Name === facet.Name)?.Description || facet.Name,
      values: getFilterValues(facet.Name, filter),
      allValues: listValues(facet),
      isVisible: !facet.isHidden,
      isIgnored: facet.Name === KEYS.Sector || facet.Name === 'DataType',
    }))
    .filter(({ allValues }) => allValues.length > 0);

/** A row for each field of a table, from the answers that list the values of one field each. */
export function sanitizeNonTSFilterResponse(
  answers: readonly { aggResultValue: Record<string, unknown>[] }[],
  fields: readonly FacetField[],
  filter: FormattedFacetData | undefined,
  extraFacets: readonly FacetValues[],
): AnalyticsFilterItem[] {
  const cells = answers.flatMap(({ aggResultValue }) =>
    aggResultValue.flatMap((row) => Object.entries(row).slice(0, 1)),
  );
  return fields.map(({ Name, Description, isHidden }) => {
    const extra = extraFacets.find((facet) => isSameName(facet.Name, Name));
    const found = cells
      .filter(([name, value]) => isSameName(name, Name) && value !== null)
      .map(([, value]) => String(value))
      .filter(hasName);
    const key = Name === KEYS.Sector ? KEYS.SectorNonTimeSeries : Name;
    return {
      key,
      displayName: Description,
      values: getFilterValues(extra?.Name ?? key, filter),
      allValues: extra ? listValues(extra) : found.sort(compareLocal),
      isVisible: !(extra?.isHidden ?? isHidden),
      isIgnored: false,
    };
  });
}

/** The rows under the keys that the services know: the data type is their "Provider". */
export function senitizeFacetList(
  items: readonly AnalyticsFilterItem[],
  chartType: AnalyticsComponentType | undefined,
): AnalyticsFilterItem[] {
  const without = (key: string) => items.filter((item) => item.key !== key);
  if (!chartType || chartType === 'fcChart') return without(KEYS.DataType);
  return without(hasSelection(findItem(items, KEYS.Provider)) ? KEYS.DataType : KEYS.Provider).map(
    (item) => {
      if (item.key === KEYS.DataType) return { ...item, key: KEYS.Provider };
      if (item.key !== KEYS.Period) return item;
      return {
        ...item,
        values: item.values.map((value) => getOwn(analyticsYearFullFormMap, value) ?? value),
      };
    },
  );
}

export const formatFacetData = (items: readonly AnalyticsFilterItem[]): FormattedFacetData =>
  Object.fromEntries(
    items.map(({ key, displayName, values, allValues }) => {
      const entry = { label: displayName ?? key, name: key };
      if (key === KEYS.DateRange) return [key, { ...entry, value: values }];
      // A single value is chosen for itself.
      const isAll = allValues.length > 1 && hasAll({ values, allValues });
      const value = values.map((one) => ({ value: one, label: one }));
      return [key, { ...entry, value, ...(isAll && { isAll }) }];
    }),
  );

/** What is selected, as a search for series or curves sends it. */
export const getSearchFacetList = (
  items: readonly AnalyticsFilterItem[],
  chartType: AnalyticsComponentType | undefined,
) =>
  senitizeFacetList(items, chartType)
    .filter(hasSelection)
    .map(({ key, values, allValues }) => ({
      key,
      values: chartType === 'fcChart' && hasAll({ values, allValues }) ? [] : values,
    }));

/** The same for a search for prices, which needs every value. */
export const sanitizePriceFacetList = (items: readonly AnalyticsFilterItem[]) =>
  items
    .filter(({ allValues }) => allValues.length > 0)
    .map(({ key, values, allValues }) => ({
      field: key,
      value: allValues.map((Name) => ({ Name, Selected: values.includes(Name) })),
    }));
