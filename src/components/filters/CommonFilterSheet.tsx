import { dequal } from 'dequal';

import type { FacetFilters, SearchFilters } from '@/constants/filters';
import { COMMON_FILTERS } from '@/hub/names';
import { t, tName } from '@/i18n/t';
import { sanitizeFilters } from '@/utils/sanitizeFilters';

import type { FilterSources } from './FilterSources';
import { FilterStackSheet, type FilterStackSheetProps } from './FilterStackSheet';
import {
  CommonFilterRoot,
  type CommonFilterRootProps,
  type CommonFilterValues,
} from './screens/CommonFilterRoot';
import { FilterCommodity } from './screens/FilterCommodity';
import { FilterContentType } from './screens/FilterContentType';
import { FilterFacet } from './screens/FilterFacet';
import { FilterGeography } from './screens/FilterGeography';
import { FilterPeriod } from './screens/FilterPeriod';
import { FilterReportType } from './screens/FilterReportType';
import { FilterSortBy } from './screens/FilterSortBy';
import { FilterSubject } from './screens/FilterSubject';

/** The params that callers open the overlay with. */
export type CommonFilterParams = CommonFilterRootProps & {
  /** Facets in which some values are usual, so that no choice is not the same as all values. */
  usualFacets?: readonly string[];
  onApplyFilters: (change: CommonFilterValues) => void;
};

export type CommonFilterSheetProps = CommonFilterParams & {
  sources: FilterSources;
} & Omit<FilterStackSheetProps<CommonFilterValues>, 'id' | 'getScreens' | 'onApplyFilters'>;

/** The filters of news, reports, search results and other lists. */
export function CommonFilterSheet({
  withFilters,
  filterValuesSelector,
  facetFilterValuesSelector,
  facetsSelector,
  loadFacets,
  orderBy,
  defaultValues,
  defaultFilters,
  onChangeFilter,
  customFilter,
  filterParams,
  withHierarchy = false,
  from,
  isFromAnalyticsResearch,
  usualFacets,
  sources,
  ...sheet
}: CommonFilterSheetProps) {
  const root: CommonFilterRootProps = {
    withFilters,
    filterValuesSelector,
    facetFilterValuesSelector,
    facetsSelector,
    loadFacets,
    orderBy,
    defaultValues,
    defaultFilters,
    onChangeFilter,
    customFilter,
    filterParams,
    withHierarchy,
    from,
    isFromAnalyticsResearch,
  };

  return (
    <FilterStackSheet<CommonFilterValues>
      {...sheet}
      getScreens={(Stack, onChange, onSetIsClear) => (
        <>
          <Stack.Screen name={COMMON_FILTERS.Root}>
            {() => (
              <CommonFilterRoot
                {...root}
                onChange={(stored, local) => onChange(getChange(stored, local, usualFacets))}
              />
            )}
          </Stack.Screen>
          <Stack.Screen
            component={FilterCommodity}
            initialParams={{ onSetIsClear }}
            name={COMMON_FILTERS.Commodity}
            options={{ title: t('news.filter.commodity.title') }}
          />
          <Stack.Screen
            component={FilterGeography}
            initialParams={{ onSetIsClear, sources }}
            name={COMMON_FILTERS.Geography}
            options={{ title: t('news.filter.geography.title') }}
          />
          <Stack.Screen
            component={FilterPeriod}
            name={COMMON_FILTERS.Period}
            options={{ title: t('news.filter.period.title') }}
          />
          <Stack.Screen
            component={FilterReportType}
            initialParams={{ onSetIsClear }}
            name={COMMON_FILTERS.FilterType}
            options={{ title: tName('Report Type') }}
          />
          <Stack.Screen
            component={FilterContentType}
            initialParams={{ onSetIsClear, sources }}
            name={COMMON_FILTERS.ContentType}
            options={{ title: t('news.filter.contentType.title') }}
          />
          <Stack.Screen
            component={FilterSubject}
            initialParams={{ onSetIsClear, sources }}
            name={COMMON_FILTERS.Subject}
            options={{ title: t('news.filter.subject.title') }}
          />
          <Stack.Screen
            component={FilterFacet}
            initialParams={{ onSetIsClear }}
            name={COMMON_FILTERS.Facets}
          />
          <Stack.Screen
            component={FilterSortBy}
            initialParams={{ onSetIsClear }}
            name={COMMON_FILTERS.SortBy}
            options={{ title: '' }}
          />
        </>
      )}
      id="common-filters"
    />
  );
}

/** A visit to the keyword field without typing leaves an empty text there. */
const withoutEmptyKeyword = ({ keyword, ...filters }: SearchFilters) =>
  keyword ? { ...filters, keyword } : filters;

/** The change to apply. An entry that filters nothing counts as missing, except in `usualFacets`. */
function getChange(
  stored: CommonFilterValues,
  local: CommonFilterValues,
  usualFacets: readonly string[] = [],
): CommonFilterValues | null {
  const sanitize = (facets: FacetFilters): FacetFilters => ({
    ...Object.fromEntries(Object.entries(facets).filter(([name]) => usualFacets.includes(name))),
    ...sanitizeFilters(facets),
  });
  const facets = sanitize(local.facets);
  const isSame =
    dequal(withoutEmptyKeyword(local.filters), withoutEmptyKeyword(stored.filters)) &&
    dequal(facets, sanitize(stored.facets));
  return isSame ? null : { filters: local.filters, facets };
}
