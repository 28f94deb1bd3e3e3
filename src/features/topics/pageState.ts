import { LoadType } from '@/constants/contentEnums';
import type { FacetFilters } from '@/constants/filters';
import type { Loaded } from '@/features/search/types';
import { getArticleId } from '@/records/articles/listSteps';
import { topicContentType, topicContentTypeChina } from '@/records/facets/defaultContentTypes';
import { facetFilterNames as names } from '@/records/facets/newsFacets';
import type { SearchPage } from '@/records/search/types';
import { restartList, startLoad } from '@/store/createPagingReducerHandler';
import { addPage } from '@/store/listRows';
import type { Known } from '@/store/write';

import type { FilterChange } from './actions';
import { commonInitialFilterState, getValuesFromFacets } from './helpers';
import {
  ChartSelectorState,
  FilterType,
  type LiveFeed,
  type PriceEntry,
  type TopicPageFeed,
  type TopicPageFilters,
  type TopicPageState,
} from './types';

// The steps of one page; each gives a new record.

export const defaultPriceEntry: PriceEntry = { loadType: LoadType.Load, error: null, data: null };

const emptyFeed: TopicPageFeed<never> = {
  ...restartList(),
  loadType: LoadType.Idle,
  filters: commonInitialFilterState,
  facets: [],
  facetFilters: {},
};

export const initialPage: TopicPageState = {
  isProcessing: false,
  menuServiceLine: '',
  loadType: LoadType.Load,
  error: null,
  data: null,
  currentGridId: '',
  chartSelectorState: ChartSelectorState.off,
  selectedSymbols: {},
  prices: {},
  keyPrices: defaultPriceEntry,
  marketCommentary: { ...emptyFeed, unreadCount: 0 },
  subscriberNotes: emptyFeed,
  news: { ...emptyFeed, unreadCount: 0, defaultFilters: {} },
  reports: emptyFeed,
  tradeAndFlowDates: { error: false, flowDateContext: [] },
};

const getChoices = ({ filters, facets, facetFilters }: TopicPageFeed<unknown>) => ({
  filters,
  facets,
  facetFilters,
});

/** A page when it opens: only the filters of an earlier visit stay. */
export const getInitialTopicPageItemState = ({
  marketCommentary,
  subscriberNotes,
  news,
  reports,
}: TopicPageState = initialPage): TopicPageState => ({
  ...initialPage,
  marketCommentary: { ...initialPage.marketCommentary, ...getChoices(marketCommentary) },
  subscriberNotes: { ...initialPage.subscriberNotes, ...getChoices(subscriberNotes) },
  news: { ...initialPage.news, ...getChoices(news), defaultFilters: news.defaultFilters },
  reports: { ...initialPage.reports, ...getChoices(reports) },
});

export const changeFeed = <Type extends FilterType, Changes extends Partial<TopicPageState[Type]>>(
  page: TopicPageState,
  type: Type,
  getChanges: (feed: TopicPageState[Type]) => Known<TopicPageState[Type], Changes>,
): TopicPageState => ({ ...page, [type]: { ...page[type], ...getChanges(page[type]) } });

/** A fresh load never shows the old list; a refresh keeps it until the answer arrives. */
export const searchActionHelper = (feed: TopicPageFeed, loadType: LoadType) =>
  loadType === LoadType.Load ? restartList<never>() : startLoad(feed, loadType);

export const searchSuccessActionHelper = (
  feed: TopicPageFeed,
  { searchData, facetsData }: Loaded<SearchPage<TopicPageFeed['data'][number]>>,
) => ({
  ...(searchData && addPage(feed, searchData, getArticleId)),
  ...(facetsData && { facets: facetsData }),
});

/** The content types that the news have until the user chooses others. */
export const getUsualTypes = (isChinaUser = false) =>
  isChinaUser ? topicContentTypeChina : topicContentType;

/** Until the user has chosen content types of the news, the usual ones count as chosen. */
export function chooseUsualTypes(news: LiveFeed, isChinaUser?: boolean): LiveFeed {
  const offered = getValuesFromFacets(news.facets, names.contentType);
  if (!offered) return news;
  const usual = getUsualTypes(isChinaUser);
  const defaultFilters = { [names.contentType]: usual.filter((type) => offered.includes(type)) };
  return { ...news, defaultFilters, facetFilters: { ...defaultFilters, ...news.facetFilters } };
}

function getOwnFilters(type: FilterType, filters: TopicPageFilters): TopicPageFilters {
  const { keyword, contentType, filterType, custom } = filters;
  if (type === FilterType.News) return { keyword, contentType };
  if (type === FilterType.Reports) return { keyword, filterType, custom };
  return type === FilterType.Commentary && keyword !== undefined ? { keyword } : {};
}

/** Period, commodity and region apply to the whole page, the others only to the filtered feed. */
function modifyFilters(page: TopicPageState, acting: FilterType, filters: TopicPageFilters) {
  const { period, commodity, region } = filters;
  const own = getOwnFilters(acting, filters);
  return Object.values(FilterType).reduce(
    (changed, type) =>
      changeFeed(changed, type, (feed) => ({
        filters: { ...feed.filters, period, commodity, region, ...(type === acting && own) },
      })),
    page,
  );
}

const twins: Partial<Record<FilterType, FilterType>> = {
  [FilterType.News]: FilterType.Commentary,
  [FilterType.Commentary]: FilterType.News,
};

const isShared = ([name]: [string, unknown]) => name === names.sector || name === names.geography;

/** News and commentary share the chosen sectors and places. */
function modifyFacetFilters(page: TopicPageState, acting: FilterType, facets: FacetFilters) {
  const changed = changeFeed(page, acting, () => ({ facetFilters: facets }));
  const twin = twins[acting];
  if (!twin) return changed;
  return changeFeed(changed, twin, ({ facetFilters }) => ({
    facetFilters: Object.fromEntries([
      ...Object.entries(facetFilters).filter((choice) => !isShared(choice)),
      ...Object.entries(facets).filter(isShared),
    ]),
  }));
}

export function modifyNewsFilters(
  page: TopicPageState,
  { filters, facets }: FilterChange,
  acting: FilterType,
): TopicPageState {
  const filtered = filters ? modifyFilters(page, acting, filters) : page;
  return facets ? modifyFacetFilters(filtered, acting, facets) : filtered;
}
