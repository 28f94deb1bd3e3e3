import { useDispatch, useSelector } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { ContentType } from '@/constants/contentEnums';
import { COMMON_FILTERS, MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';

import { briefings } from './briefings';
import type { ListPlace } from './createSpotlightList';
import { spotlights } from './spotlights';

/** Opens the filter sheet of the spotlights or the briefings. */
export function useSpotlightsFilterPress({ isFromAnalyticsResearch = false, from }: ListPlace) {
  const dispatch = useDispatch();
  const { actions, selectors } = from === MENU_ROUTES.Briefings ? briefings : spotlights;
  const defaultValues = useSelector(selectors.getFilters);

  return () => {
    const place = { isFromAnalyticsResearch, from };
    const loadFacets = () => dispatch(actions.updateFilters(place));
    const params: CommonFilterParams = {
      filterValuesSelector: selectors.getFilters,
      defaultValues,
      facetFilterValuesSelector: selectors.getFacetFilters,
      facetsSelector: selectors.getFacets,
      loadFacets,
      withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Keyword],
      withHierarchy: true,
      isFromAnalyticsResearch,
      from,
      onApplyFilters(applied) {
        dispatch(actions.setFilters({ ...applied, ...place }));
        const location = from ?? ContentType.Spotlight;
        void trackAppFilterUsage({ location, location_name: `${location} Filter` });
      },
      onChangeFilter: {
        period() {
          const hasOwnFacets = !from && !isFromAnalyticsResearch;
          if (hasOwnFacets) loadFacets();
          return { resetFacetFilters: hasOwnFacets };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };
}
