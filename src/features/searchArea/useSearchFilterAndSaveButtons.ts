import { useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import type { DatePeriod } from '@/constants/datePeriod';
import type { SearchFilters } from '@/constants/filters';
import { searchActions, setFacetFilters } from '@/features/search/actions';
import { getTabName, KeyType } from '@/features/search/keyTypes';
import { createSearchSelector } from '@/features/search/tabSelectors';
import type { AppliedFilters } from '@/features/search/types';
import { COMMON_FILTERS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';

export type FilteredKey = Exclude<KeyType, typeof KeyType.CalculatedCurves>;

export type FilterOptions = Pick<CommonFilterParams, 'withFilters' | 'orderBy' | 'customFilter'> & {
  /** The place of the filter in usage events; the tab, unless given. */
  locationName?: string;
};

const withoutPeriod: readonly KeyType[] = [
  KeyType.Symbols,
  KeyType.ForwardCurves,
  KeyType.Analytics,
  KeyType.MarketReports,
  KeyType.ResearchReports,
];

const setFilters = (key: FilteredKey, applied: AppliedFilters) =>
  key === KeyType.Symbols
    ? setFacetFilters(applied.facets ?? {})
    : searchActions[key].setFilters(applied);

/** The state of the buttons over a tab's results, and the handler that opens its filter sheet. */
export function useSearchFilterAndSaveButtons(
  key: FilteredKey,
  { withFilters, locationName, ...sheet }: FilterOptions = {},
) {
  const dispatch = useDispatch();
  // Created once, because they remember their last results.
  const selectors = useMemo(() => createSearchSelector(key), [key]);
  const defaultFilters = useSelector(selectors.getDefaultContentType);
  const tab = getTabName(key);

  const updateFacets = (period: SearchFilters['period']) =>
    dispatch(searchActions[key].updateFacets({ period }));

  const onFilterPress = () => {
    const { Facets, Period } = COMMON_FILTERS;
    const params: CommonFilterParams = {
      ...sheet,
      filterValuesSelector: selectors.getFilters,
      facetFilterValuesSelector: selectors.getFacetFilters,
      facetsSelector: selectors.getFacets,
      loadFacets: ({ period }) => updateFacets(period),
      withFilters: withFilters ?? (withoutPeriod.includes(key) ? [Facets] : [Facets, Period]),
      withHierarchy: key !== KeyType.Symbols,
      defaultFilters,
      usualFacets: key === KeyType.News ? [facetFilterNames.contentType] : undefined,
      onApplyFilters(applied) {
        dispatch(setFilters(key, applied));
        void trackAppFilterUsage({ location: tab, location_name: locationName ?? tab });
      },
      onChangeFilter: {
        period(period: DatePeriod) {
          updateFacets(period);
          return { resetFacetFilters: true };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };

  return {
    onFilterPress,
    isFilterActive: useSelector(selectors.isFilterActive),
    savedSearch: useSelector(selectors.getSavedSearch),
    isAlertDisabled: useSelector(selectors.isAlertDisabled),
  };
}
