import { AppConstants } from '@/constants/appConstants';
import type { FacetFilters, SearchFilters } from '@/constants/filters';
import { t, tName } from '@/i18n/t';
import { getPeriodName } from '@/utils/periods';

import type { FilterListItem } from './getItems';
import { readPeriod } from './periodRange';

/** The facet by which a list is put in order. */
export const SORT_BY = 'SortBy';

/** The order that is chosen. The service has its name in English. */
export const getOrder = (facets: FacetFilters) => facets[SORT_BY]?.toString() || 'Date';

const listNames = (names: readonly string[] | undefined, limit?: number) =>
  names?.length ? names.slice(0, limit).join(', ') : t('filtersCommon.allTitle');

/** The text in a row of the main list for the chosen values. */
export function getSummary(
  item: FilterListItem,
  filters: SearchFilters,
  facets: FacetFilters,
  today: number,
): string | undefined {
  switch (item.FilterName) {
    case 'facets': {
      const chosen = facets[item.ScreenName];
      if (item.ScreenName === SORT_BY) return tName(getOrder(facets));
      return listNames([chosen ?? []].flat(), AppConstants.MAX_SUBTITLE_ITEMS);
    }
    case 'period': {
      const { period } = filters;
      const isRange = Array.isArray(period) && period.length === 2 && period.every(Boolean);
      return isRange ? getPeriodName(readPeriod(period, today)) : t('filtersCommon.allTitle');
    }
    case 'filterType':
      return listNames(filters.filterType);
    case 'commodity':
    case 'region':
    case 'contentType':
    case 'subject':
      return (
        filters[item.FilterName] &&
        listNames(filters[item.FilterName], AppConstants.MAX_SUBTITLE_ITEMS)
      );
    default:
      return undefined;
  }
}
