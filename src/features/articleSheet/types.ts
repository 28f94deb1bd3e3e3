import type { NewsTab } from '@/constants/contentEnums';
import type {
  ArticleData,
  ArticleViewModel,
  NewsDetailsSourceType,
} from '@/features/article/types';
import type { ClientEventsScreenParams } from '@/features/news/slice';
import type { WrittenContentSearch } from '@/features/news/writtenContent/useWrittenContent';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** Where usage events say that an article was opened. */
export type ArticlePlace = { location?: string; location_name?: string };

export type ArticlePagerItem = {
  /** The id of the page: that of the article, or of the saved link to it. */
  id: string;
  /** Selects the data of its page. */
  selector: (state: never) => ArticleViewModel;
  onRefresh: () => void;
};

/** What is being read. The sheet opens there again after another one has stood in its place. */
export type ReadingPlace = {
  itemId?: string;
  /** Its list, which the article may leave meanwhile. */
  items?: readonly ArticlePagerItem[];
  /** How far each article has been read, by the id of its page. */
  offsets?: Map<string, number>;
  /** The related article that was opened above the list, which may have it, too. */
  related?: { item: ArticleData; offsets: Map<string, number> };
};

/** The params with which a list opens one of its articles. */
export type NewsDetailsParams = ArticlePlace & {
  sourceType?: NewsDetailsSourceType;
  /** The article to open. */
  itemId?: string;
  /** Noted by the sheet itself. */
  reading?: ReadingPlace;
  title?: string;
  newsTab?: NewsTab;
  /** For client events: their service line. */
  clientEventsScreenParams?: ClientEventsScreenParams;
  hideRelatedItems?: boolean;
  hideTranslations?: boolean;
  /** The price or the topic below the sheet, for the path in usage events. */
  symbol?: string;
  commodity?: string;

  /** For bookmarks: the list. */
  bookmarkCategoryId?: string;
  /** For search results: the search text. */
  searchText?: string;
  /** For the default source: its list, and the function that loads the next page. */
  selector?: ArticleListSelector;
  onLoad?: () => void;
  /** For spotlights and briefings. */
  serviceLine?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
  /** For a widget of written content: its list, and the search that loads further pages. */
  writtenContentState?: PagingState<NewsSearchItem>;
  writtenContentSearch?: WrittenContentSearch;
};

type ArticleList = {
  /** A single article counts as a list of one. */
  data?: readonly NewsSearchItem[] | NewsSearchItem | null;
  /** -1 when there is no further page. */
  nextPage?: number;
};

/** Only the caller knows which part of the store it reads. */
export type ArticleListSelector = (state: never) => ArticleList | null | undefined;
