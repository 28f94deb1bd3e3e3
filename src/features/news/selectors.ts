import { createSelector } from 'reselect';

import { NewsTab } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { AlertList } from '@/features/alerts/types';
import { hasPeriod } from '@/records/articles/filters';
import {
  clientEventsDefaultContentType,
  facetFilterNames,
  getChoice,
  hasFacetChoice,
} from '@/records/facets/newsFacets';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { defaultFilters, defaultNewsContentTypes, type FeedTab } from './slice';

export type NewsRoot = RootWith<'news'>;

const noFacetFilters: FacetFilters = {};
const noFacets: Facet[] = [];

export const getFilters = ({ news }: NewsRoot) => news.filters ?? defaultFilters;
export const getFacetFilters = ({ news }: NewsRoot) => news.facetFilters ?? noFacetFilters;
export const getFacets = ({ news }: NewsRoot) => news.facets;
/** The latest news as their bell has them. */
export const getAlertList = (state: NewsRoot): AlertList => ({
  from: 'news',
  initialFacets: getFacets(state),
  areFacetsComing: getFacets(state).length === 0,
  facetFilters: getFacetFilters(state),
  filters: getFilters(state),
});

export const getSubjects = ({ news }: NewsRoot) => news.subjects.data;
export const getCommodities = ({ news }: NewsRoot) => news.commodity.data;
export const geAllNewsAppliedFilters = ({ news }: NewsRoot) => news.allNewsAppliedFilters;

const { commodity, sector, geography, subject, contentType } = facetFilterNames;

/** The facets that the top news offer, in the order of their sheet. */
const topNewsFacets = [commodity, sector, geography];

/** The names of content types on the realtime channel, in the order of the lists. */
const realtimeNames: readonly [chosen: string, realtime: string][] = [
  ['Market Commentary', 'Market Commentary'],
  ['Recurring Analysis', 'Long Form Analysis'],
  ['Spotlight', 'Spot Analysis'],
];

const topNewsContentTypes = ['Top News'];

function getRealtimeContentTypes(chosen: readonly string[] | undefined): string[] {
  if (!chosen) {
    return [...defaultNewsContentTypes, 'Market Commentary', 'Spot Analysis', 'Long Form Analysis'];
  }
  const named = realtimeNames
    .filter(([name]) => chosen.includes(name))
    .map(([, realtime]) => realtime);
  return chosen.length === 1 && named.length === 1 ? named : [...defaultNewsContentTypes, ...named];
}

function createNewsSelector(tab: FeedTab) {
  const isTopNews = tab === NewsTab.TopNews;
  const isAllNews = tab === NewsTab.AllNews;
  const getStatus = ({ news }: NewsRoot) => news[tab];

  const isTopNewsFiltered = (filters: SearchFilters, facetFilters: FacetFilters) =>
    Boolean(filters.region?.length) ||
    topNewsFacets.some((name) => Boolean(facetFilters[name]?.length));

  const isFiltered = (filters: SearchFilters, facetFilters: FacetFilters) =>
    hasPeriod(filters) ||
    Boolean(filters.region?.length) ||
    hasFacetChoice(facetFilters) ||
    Boolean(filters.keyword);

  return {
    getStatus,
    /** Null before the first page. */
    getItems: (state: NewsRoot) => getStatus(state).data,
    getUnreadCount: (state: NewsRoot) => getStatus(state).unreadCount,
    getItemById: (id: string) =>
      createSelector([(state: NewsRoot) => getStatus(state).data], (items) =>
        items?.find(({ Id }) => Id === id),
      ),
    isFilterActive: createSelector(
      [getFilters, getFacetFilters],
      isTopNews ? isTopNewsFiltered : isFiltered,
    ),
    /** The options of the filter sheet; except for the latest news, there can be gaps. */
    getFacets: isAllNews
      ? getFacets
      : createSelector([getFacets], (facets) =>
          topNewsFacets.map((name) => facets.find(({ Name }) => Name === name)),
        ),
    getFacetByName: (name: string) =>
      createSelector([getFacetFilters], (facetFilters) => getChoice(facetFilters, name)),
    /** The content types of the list's live subscription. */
    getCurrentContentType: createSelector(
      [(state: NewsRoot) => getChoice(getFacetFilters(state), contentType)],
      (chosen) => {
        if (tab === NewsTab.ClientEvents) return clientEventsDefaultContentType;
        return isTopNews ? topNewsContentTypes : getRealtimeContentTypes(chosen);
      },
    ),
    /** The choices that the filter sheet shows. */
    getFacetFilters: isAllNews
      ? getFacetFilters
      : createSelector([getFacetFilters], (facetFilters): FacetFilters => {
          const { [subject]: _topics, [contentType]: _types, ...shown } = facetFilters;
          return shown;
        }),
  };
}

export const byType = {
  [NewsTab.TopNews]: createNewsSelector(NewsTab.TopNews),
  [NewsTab.AllNews]: createNewsSelector(NewsTab.AllNews),
  [NewsTab.ClientEvents]: createNewsSelector(NewsTab.ClientEvents),
};

/** The filters of the client events of one service line. */
export function createClientEventsSelectors(serviceLine: string) {
  const getEntry = ({ news }: NewsRoot) => getOwn(news.clientEventsAppliedFilters, serviceLine);
  const getClientEventsFacetFilters = (state: NewsRoot) =>
    getEntry(state)?.facetFilters ?? noFacetFilters;
  const getClientEventsFilters = (state: NewsRoot) => getEntry(state)?.filters ?? defaultFilters;

  return {
    getClientEventsFacetFilters,
    getClientEventsFilters,
    getClientEventsFacets: (state: NewsRoot) => getEntry(state)?.facets ?? noFacets,
    getIsActive: () =>
      createSelector(
        [getClientEventsFilters, getClientEventsFacetFilters],
        (filters, facetFilters) =>
          hasPeriod(filters) || hasFacetChoice(facetFilters) || Boolean(filters.keyword),
      ),
  };
}
