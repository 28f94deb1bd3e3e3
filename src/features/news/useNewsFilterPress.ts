import { useDispatch, useStore } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { NewsTab } from '@/constants/contentEnums';
import { COMMON_FILTERS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPeriod } from '@/records/articles/filters';
import { facetFilterNames, getChoice } from '@/records/facets/newsFacets';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { watch } from '@/services/watch/watch';

import * as news from './selectors';
import { type AppliedFilters, type FeedTab, setFilters, updateFilters } from './slice';

type FeedPlace = {
  newsType: FeedTab;
  /** Of client events. */
  serviceLine: string;
  location: string;
  location_name: string;
};

const { sector, subject, commodity, geography, contentType } = facetFilterNames;
const facetsOrder = [sector, subject, commodity, geography, contentType];

/** The watch shows the latest news with the same filters. Without a watch nothing happens. */
async function sendToWatch({ facets = {}, filters = {} }: AppliedFilters) {
  const chosen = Object.keys(facets).map((name) => [name, getChoice(facets, name)]);
  const object = {
    facets: Object.fromEntries(chosen),
    filters: { ...filters, period: getPeriod(filters) },
  };
  await watch.sendFilterUpdates({ object, screenName: 'all_new_filter' }).catch(() => {});
}

/** Opens the filter sheet of a feed. */
export function useNewsFilterPress({ newsType, serviceLine, location, location_name }: FeedPlace) {
  const dispatch = useDispatch();
  const store = useStore<news.NewsRoot>();
  const place = { serviceLine };

  const getSelectors = () => {
    if (newsType !== NewsTab.ClientEvents) {
      const { getFacetFilters, getFacets } = news.byType[newsType];
      return {
        filterValuesSelector: news.getFilters,
        facetFilterValuesSelector: getFacetFilters,
        facetsSelector: getFacets,
      };
    }
    const own = news.createClientEventsSelectors(serviceLine);
    return {
      filterValuesSelector: own.getClientEventsFilters,
      facetFilterValuesSelector: own.getClientEventsFacetFilters,
      facetsSelector: own.getClientEventsFacets,
    };
  };

  return () => {
    const loadFacets = () => dispatch(updateFilters(newsType, place));
    const params: CommonFilterParams = {
      ...getSelectors(),
      loadFacets,
      withFilters:
        newsType === NewsTab.TopNews
          ? [COMMON_FILTERS.Facets]
          : [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Keyword],
      withHierarchy: true,
      orderBy: facetsOrder,
      async onApplyFilters(applied) {
        dispatch(setFilters(applied, newsType, place));
        if (newsType === NewsTab.AllNews) {
          await sendToWatch(news.geAllNewsAppliedFilters(store.getState()));
        }
        void trackAppFilterUsage({ location, location_name });
      },
      onChangeFilter: {
        period() {
          loadFacets();
          return { resetFacetFilters: true };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };
}
