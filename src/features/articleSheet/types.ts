import type { NewsTab } from '@/constants/contentEnums';
import type { NewsDetailsSourceType } from '@/features/article/types';
import type { ClientEventsScreenParams } from '@/features/news/slice';
import type { WrittenContentSearch } from '@/features/news/writtenContent/useWrittenContent';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** Where usage events say that an article was opened. */
export type ArticlePlace = { location?: string; location_name?: string };

/** What a list hands over when one of its articles is opened. */
export type NewsDetailsParams = ArticlePlace & {
  sourceType?: NewsDetailsSourceType;
  /** The article to open; of bookmarks the link, or the article that it leads to. */
  itemId?: string;
  title?: string;
  newsTab?: NewsTab;
  /** Of client events: the service line to which they belong. */
  clientEventsScreenParams?: ClientEventsScreenParams;
  hideRelatedItems?: boolean;
  hideTranslations?: boolean;
  /** The price or the topic below the sheet, for the path in usage events. */
  symbol?: string;
  commodity?: string;

  /** Of bookmarks: the list. */
  bookmarkCategoryId?: string;
  /** Of search results: what was searched for. */
  searchText?: string;
  /** Of the default source: its list, and what loads the next page. */
  selector?: ArticleListSelector;
  onLoad?: () => void;
  /** Of spotlights and briefings. */
  serviceLine?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
  /** Of a widget of written content: its list, and the search that brings the further pages. */
  writtenContentState?: PagingState<NewsSearchItem>;
  writtenContentSearch?: WrittenContentSearch;
};

type ArticleList = {
  /** A single article counts as a list of one. */
  data?: readonly NewsSearchItem[] | NewsSearchItem | null;
  /** -1 when there is no further page. */
  nextPage?: number;
};

/** Which part of the store it reads, only the opener knows. */
export type ArticleListSelector = (state: never) => ArticleList | null | undefined;
