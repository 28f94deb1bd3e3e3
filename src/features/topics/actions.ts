import { createAction } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { FacetFilters } from '@/constants/filters';
import type { Loaded } from '@/features/search/types';
import type { MissedArticles } from '@/records/articles/listSteps';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import type { ReportPage } from '@/records/reports/types';
import type { RealtimeNewsItem, RealtimePriceItem } from '@/services/realtime/realtimeItems';
import type { MissedRows } from '@/store/listRows';

import type {
  ChartSelectorState,
  FilterType,
  TopicPageData,
  TopicPageFilters,
  TopicPageName,
  TopicPageRequest,
  TopicPriceRow,
  TopicReport,
  TradeAndFlowDates,
} from './types';

type Page = { id: string };
type Failure = { error: unknown };
type Grid = Page & { gridId: string };
type Feed = Page & { filterType: FilterType };

// The page and its prices.

export const clearTopicPageData = createAction<TopicPageName>('topicPages/clear-data');

export const fetchTopicPage = createAction<TopicPageRequest>('topicPages/fetch');
export const fetchTopicPageSuccess = createAction<TopicPageRequest & { data: TopicPageData }>(
  'topicPages/fetch-success',
);
export const fetchTopicPageFail = createAction<TopicPageRequest & Failure>('topicPages/fetch-fail');

/** A quiet load changes nothing until it has succeeded, and shows no notice if it fails. */
type Quiet = { isQuiet?: boolean };

export type KeyPricesRequest = TopicPageName & Quiet;
export type PricesRequest = TopicPageName & Quiet & { gridId: string };

export const fetchPrices = createAction<PricesRequest>('topicPage/fetch-prices');
export const fetchPricesSuccess = createAction<
  PricesRequest & { data: { symbolsData: TopicPriceRow[] } }
>('topicPage/fetch-prices-success');
export const fetchPricesFail = createAction<PricesRequest & Failure>('topicPage/fetch-prices-fail');

export const fetchKeyPrices = createAction<KeyPricesRequest>('topicPage/fetch-key-prices');
export const fetchKeyPricesSuccess = createAction<TopicPageName & { data: TopicPriceRow[] }>(
  'topicPage/fetch-key-prices-success',
);
export const fetchKeyPricesFail = createAction<TopicPageName & Failure>(
  'topicPage/fetch-key-prices-fail',
);

export const setCurrentGridId = createAction(
  'topicPages/set-current-grid-id',
  (id: string, gridId: string, serviceline: string, commodity: string) => ({
    payload: { id, gridId, serviceline, commodity },
  }),
);

export const updateSymbolData = createAction(
  'topicPages/update-symbol-data',
  (item: Partial<RealtimePriceItem>, id: string, gridId: string) => ({
    payload: { item, id, gridId },
  }),
);

export const setProcessing = createAction<Page & { value: boolean }>('topicPages/set-processing');

// The feeds.

/** A feed is loaded with its current filters. */
export type FeedRequest = Page & { loadType: LoadType };

const createFeedActions = <Result>(name: string) =>
  [
    createAction<FeedRequest>(`topicPages/${name}`),
    createAction<Page & Loaded<Result>>(`topicPages/${name}-success`),
    createAction(`topicPages/${name}-fail`, (id: string, error: unknown) => ({
      payload: { id, error },
    })),
  ] as const;

export const [searchMarketCommentary, searchMarketCommentarySuccess, searchMarketCommentaryFail] =
  createFeedActions<NewsSearchPage>('market-commentary');
export const [searchSubscriberNotes, searchSubscriberNotesSuccess, searchSubscriberNotesFail] =
  createFeedActions<NewsSearchPage>('subscriber-notes');
export const [searchNews, searchNewsSuccess, searchNewsFail] =
  createFeedActions<NewsSearchPage>('news');
export const [searchTopicPageReports, searchTopicPageReportsSuccess, searchTopicPageReportsFail] =
  createFeedActions<ReportPage>('reports');

export type FilterChange = Page & { filters?: TopicPageFilters; facets?: FacetFilters };

export const setNewsFilters = createAction<FilterChange>('topicPages/set-news-filters');
export const setCommentaryFilters = createAction<FilterChange>('topicPages/set-commentary-filters');
export const setSubscriberNotesFilters = createAction<FilterChange>(
  'topicPages/set-subscriber-notes-filters',
);
export const setReportsFilters = createAction<FilterChange>('topicPages/set-reports-filters');

export const feedActions = {
  marketCommentary: {
    search: searchMarketCommentary,
    success: searchMarketCommentarySuccess,
    fail: searchMarketCommentaryFail,
    setFilters: setCommentaryFilters,
  },
  subscriberNotes: {
    search: searchSubscriberNotes,
    success: searchSubscriberNotesSuccess,
    fail: searchSubscriberNotesFail,
    setFilters: setSubscriberNotesFilters,
  },
  news: {
    search: searchNews,
    success: searchNewsSuccess,
    fail: searchNewsFail,
    setFilters: setNewsFilters,
  },
  reports: {
    search: searchTopicPageReports,
    success: searchTopicPageReportsSuccess,
    fail: searchTopicPageReportsFail,
    setFilters: setReportsFilters,
  },
} satisfies Record<FilterType, unknown>;

/** Loads the facets of all feeds for the period that the filter sheet shows. */
export const updateTopicPageFacets = createAction<Page & { period?: DatePeriod | readonly [] }>(
  'topicPages/update-facets-filters',
);

export const putRealtimeNews = createAction<Feed & { item: RealtimeNewsItem }>(
  'topicPages/put-realtime-news',
);
/** The articles that have arrived together, the newest first. */
export const putRealtimeNewsSuccess = createAction<Feed & { items: NewsSearchItem[] }>(
  'topicPages/put-realtime-success',
);
/** Articles that a feed has missed while it was not live. */
export const addMissedNews = createAction<Feed & { missed: MissedArticles }>(
  'topicPages/add-missed',
);
/** Reports that were published while the page was not in front. */
export const addMissedReports = createAction<Page & { missed: MissedRows<TopicReport> }>(
  'topicPages/add-missed-reports',
);
export const changeUnreadCount = createAction<Feed & { count: number }>(
  'topicPages/change-unread-count',
);

// The symbols of the chart.

export const setChartSelectorState = createAction<Page & { value: ChartSelectorState }>(
  'topicPages/set-chart-selector-state',
);
export const setChartSelection = createAction<Grid & { selectedItems: readonly string[] }>(
  'topicPages/set-chart-selection',
);
/** The choice in the open picker has changed; nothing is stored yet. */
export const setLocalChartSelectionChange = createAction<
  Grid & { previousValues: readonly string[]; newValues: readonly string[] }
>('topicPages/set-local-chart-selection-change');
export const resetSelectedSymbol = createAction<Grid & { symbol: string }>(
  'topicPages/reset-selected-symbol',
);
export const addRemoveChartSymbol = createAction<Grid & { symbol: string }>(
  'topicPages/add-remove-chart-symbol',
);

// Trade and flow dates.

export const fetchTradeAndFlowDate = createAction(
  'topicPages/trade-flow-date',
  (id: string, symbols: readonly string[]) => ({ payload: { id, symbols } }),
);
export const fetchTradeAndFlowDateSuccess = createAction<
  Page & { tradeAndFlowDates: TradeAndFlowDates }
>('topicPages/trade-flow-date-success');
export const fetchTradeAndFlowDateFail = createAction<Page & { error: boolean }>(
  'topicPages/trade-flow-date-fail',
);
