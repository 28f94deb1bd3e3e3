import { AppConstants } from '@/constants/appConstants';
import { analyticsWidgetExportedFields, visualizationType } from '@/features/analytics/constants';
import { AGGREGATION, findRule } from '@/features/analytics/dataSetRules';
import { getFilterValues } from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import type { FacetField } from '@/records/series/types';
import { getNewUUID } from '@/utils/getNewUUID';

import type { AnalyticsWidgetData, ConversionOption, DatasetFilter, WidgetKind } from './types';

const MOST_DECIMALS = 99;

export const getValues = (filter: DatasetFilter, key: string) =>
  getFilterValues(key, filter, 'value');

export const getFirst = (filter: DatasetFilter, key: string) => getValues(filter, key)[0] ?? '';

/** The single value of an entry that is not a list of choices. */
export function getSingle(filter: DatasetFilter, key: string): string | number {
  const entry = filter[key];
  return entry && 'value' in entry && typeof entry.value !== 'object' ? entry.value : '';
}

export const getDatasetId = (filter: DatasetFilter) => String(getSingle(filter, 'dataset'));

export const getProvider = (filter: DatasetFilter) => getFirst(filter, KEYS.Provider);

export const getRule = (filter: DatasetFilter) =>
  findRule(getFirst(filter, KEYS.Sector), getProvider(filter));

export const getFacetFields = ({ facetFields }: DatasetFilter): readonly FacetField[] =>
  facetFields && !('value' in facetFields) ? facetFields : [];

export const getShortKeys = (filter: DatasetFilter) => getValues(filter, 'shortKey');

export const isCalculations = (filter: DatasetFilter) =>
  analyticsWidgetExportedFields.includes(getFilterValues(KEYS.Sector, filter)[0] ?? '');

export const isCumulative = (filter: DatasetFilter) =>
  getFirst(filter, KEYS.ChartType) === visualizationType.cumulative;

export const canConvert = (filter: DatasetFilter) =>
  !isCalculations(filter) && !getFirst(filter, AGGREGATION);

export const findOption = (options: readonly ConversionOption[], filter: DatasetFilter) =>
  options.find(({ dataset }) => dataset === getDatasetId(filter));

/** The whole number at the start of a text, limited to the number of decimals that can be shown. */
export function readDecimalPlaces(value: number | string | undefined): number | undefined {
  const places = Number.parseInt(String(value), 10);
  return Number.isNaN(places) ? undefined : Math.min(Math.max(places, 0), MOST_DECIMALS);
}

/** The titles of data sets: their providers, with a number from the second one on. */
export const getDiplayListData = (filters: readonly DatasetFilter[]) =>
  filters.map(getProvider).map((provider, index, providers) => {
    const earlier = providers.slice(0, index).filter((other) => other === provider).length;
    return earlier > 0 ? `${provider} (${earlier})` : provider;
  });

const toChoices = (value: string) => [{ label: value, value }];

/** A data set of saved calculations over the last five years. */
export function createCalculationFilter(shortKeys: readonly string[]): DatasetFilter {
  const value = toChoices(analyticsWidgetExportedFields[0] ?? '');
  const now = Math.floor(Date.now() / 1000);
  return {
    Sector: { name: KEYS.Sector, label: KEYS.Sector, value },
    Provider: { name: KEYS.Provider, label: KEYS.Provider, value },
    dataset: { name: 'Dataset', label: 'Dataset', value: getNewUUID() },
    shortKey: { label: 'shortKey', value: shortKeys },
    toTimestamp: { label: 'toTimestamp', value: now },
    fromTimestamp: { label: 'fromTimestamp', value: now - AppConstants.ANALYTICS_CALC_FROM_DIFF },
  };
}

const asLine = (filter: DatasetFilter): DatasetFilter => ({
  ...filter,
  [KEYS.ChartType]: {
    label: 'Chart Type',
    name: KEYS.ChartType,
    value: toChoices(visualizationType.line),
  },
});

/**
 * Puts a data set at its place, without conversions. A cumulative chart is drawn alone, so any
 * other one becomes a line.
 */
export function applyDataset(
  { filters, options }: Pick<AnalyticsWidgetData, 'filters' | 'options'>,
  kind: WidgetKind,
  filterIndex: number,
  item: DatasetFilter,
) {
  const next = filters.map((one) =>
    kind === 'analyticsChart' && isCumulative(one) ? asLine(one) : one,
  );
  next.splice(filterIndex, 1, item);
  return {
    filters: next,
    options: options.filter(({ dataset }) => dataset !== getDatasetId(item)),
  };
}

/** Replaces the entry of a data set in a list with one entry for each, or adds it at the end. */
export function putEntry<Entry extends { dataset: string }>(list: readonly Entry[], entry: Entry) {
  const index = list.findIndex(({ dataset }) => dataset === entry.dataset);
  return index < 0 ? [...list, entry] : list.map((one, place) => (place === index ? entry : one));
}
