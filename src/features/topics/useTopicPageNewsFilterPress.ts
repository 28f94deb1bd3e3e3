import type { UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useStore } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { COMMON_FILTERS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { facetFilterNames as names } from '@/records/facets/newsFacets';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import type { CommonDataRoot } from '@/store/commonData/selectors';

import { type FilterChange, updateTopicPageFacets } from './actions';
import { createTopicPageSelectors } from './selectors';
import { FilterType, type TopicPageFilters, type TopicPagesRoot } from './types';

type FilteredFeed = Pick<CommonFilterParams, 'customFilter'> & {
  id: string;
  type: FilterType;
  setFiltersAction: (change: FilterChange) => UnknownAction;
};

const orderBy = [
  names.sector,
  names.subject,
  COMMON_FILTERS.Commodity,
  names.geography,
  names.contentType,
];

/** Opens the filter sheet of a feed. */
export function useTopicPageNewsFilterPress({
  id,
  type,
  setFiltersAction,
  customFilter,
}: FilteredFeed) {
  const dispatch = useDispatch();
  const store = useStore<TopicPagesRoot & CommonDataRoot>();

  return () => {
    const state = store.getState();
    const selectors = createTopicPageSelectors(id, { filterType: type });
    const updateFacets = (period: TopicPageFilters['period']) =>
      dispatch(updateTopicPageFacets({ id, period }));
    const location = NavigationService.getCurrentRoute()?.name ?? '';
    const params: CommonFilterParams = {
      filterValuesSelector: selectors.getFilters,
      facetFilterValuesSelector: selectors.getFacetFilters,
      facetsSelector: selectors.getFacets,
      loadFacets: ({ period }) => updateFacets(period),
      withFilters: [
        ...selectors.getAvailableFilters(state),
        ...(customFilter ? [COMMON_FILTERS.Custom] : []),
        COMMON_FILTERS.Keyword,
      ],
      defaultValues: selectors.getDefaultFilters(state),
      defaultFilters: selectors.getDefaultFilter(state),
      usualFacets: type === FilterType.News ? [names.contentType] : undefined,
      orderBy,
      withHierarchy: true,
      customFilter,
      onApplyFilters(values) {
        dispatch(setFiltersAction({ id, ...values }));
        void trackAppFilterUsage({ location, location_name: id });
      },
      onChangeFilter: {
        period(period: TopicPageFilters['period']) {
          updateFacets(period);
          return { resetFacetFilters: true };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };
}
