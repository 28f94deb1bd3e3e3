import {
  availableAggregateTypesInitialState,
  type optionsConversionTypes,
} from '@/features/analytics/constants';
import {
  getAvailableFrequencies,
  getLowestFrequency,
} from '@/features/analytics/rules/frequencies';
import { getTimeSeriesDataQuery } from '@/features/workspace/helpers/analyticsQueries';
import type { FxUomConfig, FxUomInfo, SeriesRow } from '@/records/series/types';
import { getOwn } from '@/utils/getOwn';

import { getDatasetId, getFacetFields, readDecimalPlaces } from './datasets';
import { PERCENT_VIEW } from './requests';
import type { ConversionOption, DatasetFilter } from './types';

export const DEFAULT_DECIMALS = 2;
const NONE = 'N/A';

export type ChoiceKey = Exclude<keyof typeof optionsConversionTypes, 'decimalPlaces'>;

/** The values in the sheet of options; an empty text means that nothing is chosen. */
export type OptionValues = Record<ChoiceKey, string> & { decimalPlaces: number | '' };

/** A value, or a category of units. */
export type Choice = string | FxUomInfo['unit_conversion_types'][number];

export const getSearchQuery = (filter: DatasetFilter) =>
  getTimeSeriesDataQuery({ ...filter, facetFields: getFacetFields(filter) });

export const toOptionValues = (option?: ConversionOption): OptionValues => ({
  uom: option?.targetUOM ?? '',
  currency: option?.targetCurrency ?? '',
  frequency: option?.aggregateFrequency ?? '',
  view:
    option?.aggregateView === PERCENT_VIEW.sent
      ? PERCENT_VIEW.shown
      : (option?.aggregateView ?? ''),
  aggregate: option?.aggregateFunction ?? '',
  decimalPlaces: readDecimalPlaces(option?.decimalPlaces) ?? DEFAULT_DECIMALS,
});

export const toConversionOption = (
  filter: DatasetFilter,
  values: OptionValues,
): ConversionOption => ({
  targetCurrency: values.currency,
  targetUOM: values.uom,
  aggregateFrequency: values.frequency,
  aggregateFunction: values.aggregate,
  aggregateView: values.view,
  decimalPlaces: values.decimalPlaces,
  dataset: getDatasetId(filter),
  searchQuery: getSearchQuery(filter),
});

function getFrequencyChoices(rows: readonly SeriesRow[]) {
  const names = [...new Set(rows.flatMap(({ dataFrequency }) => dataFrequency ?? []))];
  const finest = names.length === 1 ? names[0] : getLowestFrequency(names);
  return finest ? getAvailableFrequencies(finest) : [];
}

export type Choices = Record<ChoiceKey, readonly Choice[]>;

/** The choices that do not depend on the data set. */
export const fixedChoices: Choices = {
  uom: [],
  currency: [],
  frequency: [],
  ...availableAggregateTypesInitialState,
};

/** The choices for a data set. */
export function getChoices(
  config: FxUomConfig,
  info: FxUomInfo,
  rows: readonly SeriesRow[] = [],
): Choices {
  const categories = info.unit_id !== NONE ? info.unit_conversion_types : [];
  return {
    ...fixedChoices,
    uom: categories
      .map(({ Category, UOM }) => {
        const known = getOwn(config.units, Category) ?? [];
        return { Category, UOM: UOM.filter((unit) => known.some(({ id }) => id === unit)) };
      })
      .filter(({ UOM }) => UOM.length > 0),
    currency: info.currency_code === NONE ? [] : config.currency_codes,
    frequency: getFrequencyChoices(rows),
  };
}
