import type { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PriceColumn, PriceSymbol } from '@/records/prices/types';
import type { ReportPage } from '@/records/reports/types';
import type { PagingState } from '@/store/createPagingReducerHandler';
import type { RootWith } from '@/store/slices';

/** The feeds of a page, by their names in its state. */
export const FilterType = {
  Commentary: 'marketCommentary',
  News: 'news',
  SubscriberNotes: 'subscriberNotes',
  Reports: 'reports',
} as const;
export type FilterType = (typeof FilterType)[keyof typeof FilterType];

export const ChartSelectorState = {
  off: 'selectorOff',
  /** The screen keeps the user's choices without storing them. */
  on: 'selectorOn',
  /** The screen is to store its choices and close the picker. */
  apply: 'selectorApply',
} as const;
export type ChartSelectorState = (typeof ChartSelectorState)[keyof typeof ChartSelectorState];

export type TopicPageName = { serviceline: string; commodity: string };

export type TopicPageRequest = TopicPageName & { menuServiceLine?: string };

export type TopicGrid = {
  /** Its id too. */
  title: string;
  /** Its name at the service. */
  name: string;
  columns: PriceColumn[];
  /** The codes of its symbols. */
  metadata: string[];
  header: string;
  footer: string;
  showChart: boolean;
};

export type TopicTab = { name?: string; grids: TopicGrid[] };

export type SearchTerm = { Key: string; Values: string[] };

/** The definition of a page. When it is stored, one tab contains the grids of all. */
export type TopicPageData = {
  tabs: TopicTab[];
  benchmarkSymbols: string[];
  /** The subject of its feeds; a page without it offers no filters. */
  searchTerms?: SearchTerm[];
};

/** A price with the further members that the columns of its grid name. */
export type TopicPriceRow = PriceSymbol & { [column: string]: unknown };

export type PriceEntry = { loadType: LoadType; error: unknown; data: TopicPriceRow[] | null };

export type TopicPageFilters = SearchFilters & { readonly sector?: readonly string[] };

export type TopicPageFeed<Item = NewsSearchItem> = PagingState<Item> & {
  filters: TopicPageFilters;
  /** Under the names that are shown, as are the choices. */
  facets: readonly Facet[];
  facetFilters: FacetFilters;
  /** For the news: the choice until the user makes one. */
  defaultFilters?: FacetFilters;
};

export type LiveFeed = TopicPageFeed & { unreadCount: number };

export type TopicReport = ReportPage['Items'][number];

/** The days, as "MM-DD-YYYY", for which a symbol's gas or power is delivered. */
export type FlowRange = { symbol: string; flowDateStart: string; flowDateEnd: string };

/** The dates are formatted texts. */
export type TradeAndFlowDates = {
  error: boolean;
  tradeDate?: string;
  flowDateStart?: string;
  flowDateEnd?: string;
  flowDateContext: FlowRange[];
};

export type TopicPageState = {
  isProcessing: boolean;
  /** The key sector of the menu item that opened the page; it wins over any other. */
  menuServiceLine: string;
  loadType: LoadType;
  error: unknown;
  data: TopicPageData | null;
  currentGridId: string;
  chartSelectorState: ChartSelectorState;
  /** The symbols on the chart, by grid, in the order in which they were chosen. */
  selectedSymbols: Record<string, string[]>;
  prices: Record<string, PriceEntry>;
  keyPrices: PriceEntry;
  marketCommentary: LiveFeed;
  subscriberNotes: TopicPageFeed;
  news: LiveFeed;
  reports: TopicPageFeed<TopicReport>;
  tradeAndFlowDates: TradeAndFlowDates;
};

export type TopicPagesState = Record<string, TopicPageState>;

export type TopicPagesRoot = RootWith<'topicPages'>;
