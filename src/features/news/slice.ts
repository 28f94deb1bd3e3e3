import { createSlice, original, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { configService } from '@/config/configService';
import { LoadType, NewsTab } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { noFilters } from '@/records/articles/filters';
import {
  addLiveArticles,
  addMissedArticles,
  getArticleId,
  type LiveNewsList,
  type MissedArticles,
} from '@/records/articles/listSteps';
import { namesShape } from '@/records/articles/shapes';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import { facetFilterNames } from '@/records/facets/newsFacets';
import type { RealtimeNewsItem } from '@/services/realtime/realtimeItems';
import { createApiAction } from '@/store/createApiAction';
import { type Commodity, createFetchCommodityAction } from '@/store/createFetchCommodityAction';
import { failLoad, startLoad } from '@/store/createPagingReducerHandler';
import { addPage } from '@/store/listRows';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { createUpdateFiltersFail } from '@/store/updateFiltersFail';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';
import { sanitizeFilters } from '@/utils/sanitizeFilters';

/** The lists that this slice holds. */
export type FeedTab = typeof NewsTab.TopNews | typeof NewsTab.AllNews | typeof NewsTab.ClientEvents;

/** The service line of client events; an empty text for other feeds. */
export type ClientEventsScreenParams = { serviceLine: string };

/** The result of the filter sheet: its filters, and the facet values by display name. */
export type AppliedFilters = { filters?: SearchFilters; facets?: FacetFilters };

type ClientEventsFilters = { filters: SearchFilters; facetFilters: FacetFilters; facets: Facet[] };

export type AllNewsAppliedFilters = AppliedFilters & {
  newsTab: FeedTab | '';
  clientEventsScreenParams?: ClientEventsScreenParams;
};

export type NewsState = Record<FeedTab, LiveNewsList> & {
  /** Shared by the top and the latest news. */
  filters: SearchFilters;
  facets: Facet[];
  facetFilters: FacetFilters;
  commodity: { data: Commodity[] };
  subjects: { data: { Name: string }[] };
  /** The last filters of the latest news, which the companion watch also uses. */
  allNewsAppliedFilters: AllNewsAppliedFilters;
  /** By service line. */
  clientEventsAppliedFilters: Record<string, ClientEventsFilters | undefined>;
};

declare module '@/store/slices' {
  interface Slices {
    news: NewsState;
  }
}

/** Live articles that the latest news take, unless content types were chosen. */
export const defaultNewsContentTypes: readonly string[] = [
  'News',
  'Data Driven Analysis',
  'Event Analysis',
  'Factbox',
  'Feature',
];

export const defaultFilters: SearchFilters = { ...noFilters, filterType: [] };
export const defaultFacets: Facet[] = [];

const noServiceLine: ClientEventsScreenParams = { serviceLine: '' };

const createList = (loadType: LoadType = LoadType.Idle): LiveNewsList => ({
  data: null,
  nextPage: -1,
  loadType,
  error: null,
  errorFrom: null,
  unreadCount: 0,
});

const initialState: NewsState = {
  top: createList(),
  all: createList(),
  clientEvents: createList(),
  filters: defaultFilters,
  facets: defaultFacets,
  facetFilters: {},
  commodity: { data: [] },
  subjects: { data: [] },
  allNewsAppliedFilters: { newsTab: '', facets: {}, filters: defaultFilters },
  clientEventsAppliedFilters: {},
};

/** The top news only offer these facets, so the choice in the others stays. */
const topNewsFacets = [
  facetFilterNames.sector,
  facetFilterNames.commodity,
  facetFilterNames.geography,
];

const mergeTopNewsFacets = (held: FacetFilters, chosen: FacetFilters): FacetFilters =>
  sanitizeFilters({
    ...held,
    ...Object.fromEntries(topNewsFacets.map((name) => [name, chosen[name] ?? []])),
  });

type FeedRequest = { newsTab: FeedTab; clientEventsScreenParams: ClientEventsScreenParams };
type FeedFailure = { newsTab: FeedTab; error: unknown };

const getClientEventsFilters = (state: NewsState, { serviceLine }: ClientEventsScreenParams) =>
  getOwn(state.clientEventsAppliedFilters, serviceLine) ??
  (state.clientEventsAppliedFilters[serviceLine] = {
    filters: defaultFilters,
    facetFilters: {},
    facets: defaultFacets,
  });

const prepareFailure = (newsTab: FeedTab, error: unknown) => ({ payload: { newsTab, error } });

export const fetchSubjects = createApiAction('news/subjects/fetch', namesShape, () => ({
  request: { url: `${configService.getEnv().Tavrin}/news/v1/filters?Type=topic` },
}));

export const fetchCommodity = createFetchCommodityAction('news');

const newsSlice = createSlice({
  name: 'news',
  initialState,
  reducers: {
    'set-filters': {
      prepare: (
        applied: AppliedFilters,
        newsTab: FeedTab,
        clientEventsScreenParams: ClientEventsScreenParams = noServiceLine,
      ) => ({ payload: { newsTab, clientEventsScreenParams, ...applied } }),
      reducer(state, { payload }: PayloadAction<FeedRequest & AppliedFilters>) {
        const { newsTab, clientEventsScreenParams, facets = {} } = payload;
        const filters = payload.filters ?? defaultFilters;

        if (newsTab === NewsTab.ClientEvents) {
          const own = getClientEventsFilters(state, clientEventsScreenParams);
          write(own, { filters, facetFilters: facets });
          state.clientEvents = createList(LoadType.Load);
          return;
        }
        const held = original(state)?.facetFilters ?? {};
        const isTopNews = newsTab === NewsTab.TopNews;
        const changes: Partial<NewsState> = {
          filters,
          facetFilters: isTopNews ? mergeTopNewsFacets(held, facets) : facets,
          top: createList(LoadType.Load),
          all: createList(LoadType.Load),
          ...(!isTopNews && { allNewsAppliedFilters: payload }),
        };
        write(state, changes);
      },
    },

    /** Makes the effects load the facets for the filter sheet. */
    'update-filters': {
      prepare: (
        newsTab: FeedTab,
        clientEventsScreenParams: ClientEventsScreenParams = noServiceLine,
      ) => ({ payload: { newsTab, clientEventsScreenParams } }),
      reducer(_state, _action: PayloadAction<FeedRequest>) {},
    },
    'update-filters-success': {
      prepare: (
        newsTab: FeedTab,
        facetsData: Facet[],
        clientEventsScreenParams: ClientEventsScreenParams = noServiceLine,
      ) => ({ payload: { newsTab, facetsData, clientEventsScreenParams } }),
      reducer(state, { payload }: PayloadAction<FeedRequest & { facetsData: Facet[] }>) {
        const { newsTab, facetsData, clientEventsScreenParams } = payload;
        const holder =
          newsTab === NewsTab.ClientEvents
            ? getClientEventsFilters(state, clientEventsScreenParams)
            : state;
        write(holder, { facets: facetsData });
      },
    },

    fetch: {
      prepare: (
        newsTab: FeedTab,
        loadType: LoadType,
        needUpdateFilters = true,
        clientEventsScreenParams: ClientEventsScreenParams = noServiceLine,
      ) => ({ payload: { newsTab, loadType, needUpdateFilters, clientEventsScreenParams } }),
      reducer(state, { payload }: PayloadAction<FeedLoad>) {
        const list = state[payload.newsTab];
        write(list, startLoad(list, payload.loadType));
      },
    },
    'fetch-success': {
      /** Without `loadType`, the page counts as the current load of the list. */
      prepare: (newsTab: FeedTab, data: NewsSearchPage, loadType?: LoadType) => ({
        payload: { newsTab, data },
        meta: { loadType },
      }),
      reducer(
        state,
        { payload: { newsTab, data }, meta }: PayloadAction<FeedPage, string, PageMeta>,
      ) {
        const list = state[newsTab];
        write(list, addPage(list, data, getArticleId, meta.loadType));
      },
    },
    'fetch-fail': {
      prepare: prepareFailure,
      reducer(state, { payload: { newsTab, error } }: PayloadAction<FeedFailure>) {
        write(state[newsTab], failLoad(state[newsTab], error));
      },
    },

    /** Articles that the feed has missed, loaded in the background. */
    'add-missed'(
      state,
      { payload: { newsTab, missed } }: PayloadAction<{ newsTab: FeedTab; missed: MissedArticles }>,
    ) {
      write(state[newsTab], addMissedArticles(state[newsTab], missed));
    },

    /** Makes the effects load the article of a live notice. */
    'put-realtime-news': {
      prepare: (
        item: RealtimeNewsItem,
        newsType: FeedTab,
        clientEventsScreenParams: ClientEventsScreenParams = noServiceLine,
      ) => ({ payload: { item, newsType, clientEventsScreenParams } }),
      reducer(_state, _action: PayloadAction<LiveNotice>) {},
    },
    'put-realtime-news-success'(
      state,
      {
        payload: { items, newsType },
      }: PayloadAction<{ items: NewsSearchItem[]; newsType: FeedTab }>,
    ) {
      if (items.length > 0) write(state[newsType], addLiveArticles(state[newsType], items));
    },

    'change-unread-count'(
      state,
      { payload: { count, newsType } }: PayloadAction<{ count: number; newsType: FeedTab }>,
    ) {
      state[newsType].unreadCount = count;
    },
    'clear-clientEvents'(state) {
      state.clientEvents = createList();
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchSubjects.success, (state, { payload }) => {
        state.subjects.data = payload.data;
      })
      .addCase(fetchCommodity.success, (state, { payload }) => {
        state.commodity.data = payload.data;
      })
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): NewsState => ({
        ...initialState,
        ...(payload?.news as Partial<NewsState> | undefined),
      }));
  },
});

type FeedLoad = FeedRequest & { loadType: LoadType; needUpdateFilters: boolean };
type FeedPage = { newsTab: FeedTab; data: NewsSearchPage };
type LiveNotice = {
  item: RealtimeNewsItem;
  newsType: FeedTab;
  clientEventsScreenParams: ClientEventsScreenParams;
};
type PageMeta = { loadType?: LoadType };

export const {
  'set-filters': setFilters,
  'update-filters': updateFilters,
  'update-filters-success': updateFiltersSuccess,
  fetch: fetchNews,
  'fetch-success': fetchNewsSuccess,
  'fetch-fail': fetchNewsFail,
  'add-missed': addMissedNews,
  'put-realtime-news': putRealTimeNews,
  'put-realtime-news-success': putRealTimeNewsSuccess,
  'change-unread-count': changeUnreadCount,
  'clear-clientEvents': clearClientEvents,
} = newsSlice.actions;

/** The user sees a notice. The list does not depend on its facets and goes on. */
export const updateFiltersFail = createUpdateFiltersFail('news', prepareFailure);

export const newsReducer = newsSlice.reducer;
