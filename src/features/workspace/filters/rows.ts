import { AppConstants } from '@/constants/appConstants';
import { WORKSPACE_FILTERS } from '@/hub/names';
import { t, tName } from '@/i18n/t';
import type { DatePreferences } from '@/utils/dates';

import { narrowsFacet } from './facets';
import {
  getFiveYearsTimePeriod,
  formatCustomRange,
  getChosenPeriod,
  getPeriodEntries,
  isSameDays,
} from './periodValues';
import type { CommonFilterItem, PeriodValue, WidgetFacet, WorkspaceFilterItem } from './types';

export type FilterRootItem = WorkspaceFilterItem | CommonFilterItem;

const createCommonItems = (): CommonFilterItem[] => [
  {
    Name: t('workspace.filters.period.title'),
    FilterName: 'period',
    ScreenName: WORKSPACE_FILTERS.Period,
  },
  {
    Name: t('workspace.filters.search.title'),
    FilterName: 'keyword',
    ScreenName: WORKSPACE_FILTERS.Keyword,
  },
  {
    Name: t('workspace.filters.keyPage.title'),
    FilterName: 'serviceLinePageNumber',
    ScreenName: WORKSPACE_FILTERS.KeyPage,
  },
];

type ItemsOptions = {
  filters?: readonly string[];
  facets?: readonly WorkspaceFilterItem[];
  orderBy?: readonly string[];
};

/** The rows of a widget's filter, in their order. */
export function getItems({ filters = [], facets = [], orderBy = [] }: ItemsOptions) {
  const common: FilterRootItem[] = createCommonItems();
  if (filters.length === 0) return common;
  return putInOrder([...facets, ...pickScreens(common, filters)], orderBy);
}

const pickScreens = <Item extends FilterRootItem>(
  items: readonly Item[],
  names: readonly string[],
) => names.flatMap((name) => items.find(({ ScreenName }) => ScreenName === name) ?? []);

/** Puts the rows of these screens first. */
export const putInOrder = <Item extends FilterRootItem>(
  items: readonly Item[],
  orderBy: readonly string[] = [],
) => [...new Set([...pickScreens(items, orderBy), ...items])];

export const getFacetText = (facet: WidgetFacet, chosen: readonly string[]) =>
  narrowsFacet(chosen, facet)
    ? chosen.slice(0, AppConstants.MAX_SUBTITLE_ITEMS).join(', ')
    : t('filtersCommon.allTitle');

export function getPeriodText(
  period: PeriodValue | undefined,
  presets: PeriodValue | undefined,
  preferences: DatePreferences,
): string {
  const chosen = getChosenPeriod(period) ?? getPeriodEntries(presets).find((one) => one.isDefault);
  if (!chosen) return t('workspace.filters.period.default');
  if (typeof chosen.value === 'string') return tName(chosen.label);
  return isSameDays(chosen.value, getFiveYearsTimePeriod(preferences))
    ? t('filtersCommon.allTitle')
    : formatCustomRange(chosen.value, preferences);
}
