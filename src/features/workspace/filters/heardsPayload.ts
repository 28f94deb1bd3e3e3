import type { DatePreferences } from '@/utils/dates';
import { getOwn } from '@/utils/getOwn';
import { convertToCamelCase } from '@/utils/texts';

import { getPeriodByLabel, PeriodFilter, periods } from '../periods';
import { getSelection, toOptions } from './facets';
import { constructHeardsDates, getChosenPeriod } from './periodValues';
import type { FilterOption, WorkspaceFilterValue } from './types';

type SavedPeriod = {
  label: string;
  /** Its number in `TimePeriod`. */
  value: number;
  options: null;
  isShow: boolean;
  isSelected: boolean;
  isPartlySelected: boolean;
};

/** The form in which a list of heards saves its filters. */
export type HeardsFilterPayload = {
  filters: {
    commodityFilterValue?: FilterOption[];
    regionFilterValue?: FilterOption[];
    periodFilterValue: SavedPeriod[];
    /** The key pages, joined by commas. */
    serviceLineFilterValue: string;
    searchTextFilterValue: string;
  };
  customStartDate?: string;
  customEndDate?: string;
};

const facetKeys = { commodity: 'commodityFilterValue', geography: 'regionFilterValue' };

export function formatHeardsFiltersToAPIPayload(
  { facets, filters }: WorkspaceFilterValue,
  preferences: DatePreferences,
): HeardsFilterPayload {
  const chosen = Object.entries(getSelection(facets)).map(([name, names = []]) => {
    const key = convertToCamelCase(name) ?? name;
    return [getOwn(facetKeys, key) ?? key, toOptions(names)] as const;
  });
  const { label } = getChosenPeriod(filters.period) ?? getPeriodByLabel('One Day');
  const value = periods.findIndex((period) => period.label === label) + 1;

  return {
    filters: {
      ...Object.fromEntries(chosen),
      periodFilterValue: [
        { label, value, options: null, isShow: true, isSelected: false, isPartlySelected: false },
      ],
      serviceLineFilterValue: filters.serviceLinePageNumber?.join(',') ?? '',
      searchTextFilterValue: filters.keyword ?? '',
    },
    ...(label === PeriodFilter.CUSTOM && constructHeardsDates({ filters }, preferences)),
  };
}
