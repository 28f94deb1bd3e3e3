import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import * as news from '@/features/news/selectors';
import { briefings } from '@/features/news/spotlights/briefings';
import type { SpotlightListsRoot } from '@/features/news/spotlights/createSpotlightList';
import { spotlights } from '@/features/news/spotlights/spotlights';

import { toWrittenContentTab } from './alertRecord';
import type { EditorRoot } from './filterEditor/selectors';
import type { AlertInput, AlertList, ListFilters, WrittenContentTab } from './types';

type FilteredList = {
  facets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** The slices of all lists that have a bell. */
export type ListsRoot = news.NewsRoot &
  SpotlightListsRoot &
  EditorRoot & {
    search: Record<WrittenContentTab, { searchResult: FilteredList & { searchText: string } }>;
    searchTemplate: { SubscriptionNotice: FilteredList };
  };

const toFilters = ({ facets, facetFilters, filters }: FilteredList): ListFilters => ({
  initialFacets: facets,
  facetFilters,
  filters,
});

const feeds = { news, spotlights: spotlights.selectors, briefings: briefings.selectors };

const pushOnly = { pushNotification: true };

const getTab = ({ routeName }: AlertList) => toWrittenContentTab(routeName) ?? 'news';

/** What a list shows now, as the input of an alert. */
export function readList(state: ListsRoot, list: AlertList): AlertInput {
  const { from, keySector, isFromAnalyticsResearch } = list;
  switch (from) {
    case 'outages':
      return { type: 'outages', deliveryMethods: { pushNotification: true, email: true } };
    case 'writtenContent': {
      const result = state.search[getTab(list)].searchResult;
      const keyword = result.filters.keyword || result.searchText;
      return {
        type: 'writtenContent',
        screenName: getTab(list),
        deliveryMethods: pushOnly,
        ...toFilters({ ...result, filters: { keyword } }),
      };
    }
    case 'searchTemplatePage':
      return {
        type: 'news',
        keySector,
        isFromCommodityMarkets: true,
        deliveryMethods: pushOnly,
        ...toFilters(state.searchTemplate.SubscriptionNotice),
      };
    default:
      return {
        type: from,
        keySector,
        isFromAnalyticsResearch,
        initialFacets: feeds[from].getFacets(state),
        facetFilters: feeds[from].getFacetFilters(state),
        filters: feeds[from].getFilters(state),
      };
  }
}

/** What a list is about: an alert found for one sector, search or filter is not that of the next. */
export function getListSubject(state: ListsRoot, list: AlertList): string {
  const { facetFilters, filters } = readList(state, list);
  return JSON.stringify([`${list.keySector ?? ''}`, facetFilters, filters]);
}

/** The list from which a new alert takes its filters; prices, reports and digests have none. */
export function getListOf(input: AlertInput): AlertList | undefined {
  const { type, keySector, isFromAnalyticsResearch, screenName } = input;
  if (input.isFromCommodityMarkets) return { from: 'searchTemplatePage', keySector };
  if (type === 'prices' || type === 'reports' || type === 'digests') return undefined;
  return { from: type, routeName: screenName, keySector, isFromAnalyticsResearch };
}
