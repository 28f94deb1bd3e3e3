/*
 * Builds the functions through which screens read one topic page from the store. A set is bound to
 * a page id and, if given, to a grid and a feed; one half reads grids, prices and articles, the
 * other the filters of the feed. Lookups that find nothing fall back to shared defaults, so
 * callers need few checks of their own. Results that have to be put together are remembered, so
 * that they change only when their inputs do.
 */
import { dequal } from 'dequal';
import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import type { Facet, FacetFilters } from '@/constants/filters';
import { deepSortFilters } from '@/features/search/facetPayloads';
import { COMMON_FILTERS } from '@/hub/names';
import { getPeriod } from '@/records/articles/filters';
import { facetFilterNames } from '@/records/facets/newsFacets';
import type { PriceColumn } from '@/records/prices/types';
import { isShowFavorite } from '@/records/reports/facets';
import { getCommodity } from '@/store/commonData/selectors';
import type { Commodity } from '@/store/createFetchCommodityAction';
import { getUserFlags } from '@/store/user/selectors';
import { getOwn } from '@/utils/getOwn';

import {
  ALL,
  commonInitialFilterState,
  contentTypeByType,
  getSearchTermValues,
  getValuesFromFacets,
  SearchTermKey,
} from './helpers';
import { defaultPriceEntry, initialPage } from './pageState';
import {
  FilterType,
  type SearchTerm,
  type TopicGrid,
  type TopicPageFilters,
  type TopicPagesRoot as Root,
} from './types';

/**
 * Both are optional. Without a grid the grid selectors return their empty defaults, and without a
 * feed the filter selectors do.
 */
export type TopicPageSelectorOptions = {
  /** The grid for selectors that read a grid. */
  gridId?: string;
  /** The feed for selectors that read filters. */
  filterType?: FilterType;
};

/**
 * Shared constants instead of literals: `useSelector` compares by reference, and a new empty array
 * from each call would redraw the component at every change of the store.
 */
const noGrids: TopicGrid[] = [];
const noColumns: PriceColumn[] = [];
const noSymbols: string[] = [];
const noFacets: readonly Facet[] = [];
const noChoices: FacetFilters = {};

/** A page that was never opened has the initial state. */
export const getTopicPageState = ({ topicPages }: Root, id: string) =>
  getOwn(topicPages, id) ?? initialPage;

export const getCurrentGridId = (id: string) => (state: Root) =>
  getTopicPageState(state, id).currentGridId;

export const getChartSelectorState = (id: string) => (state: Root) =>
  getTopicPageState(state, id).chartSelectorState;

/**
 * Walks the tree depth first, each parent before its children: A with child B, followed by C,
 * gives A, B, C. A leaf needs an empty `Children` array.
 */
const listNames = (commodities: readonly Commodity[]): string[] =>
  commodities.flatMap(({ Name, Children }) => [Name, ...listNames(Children)]);

/**
 * Joins the values of all commodity terms and skips terms with other keys. Missing search terms
 * count as none.
 */
const getCommodityTerms = (searchTerms: readonly SearchTerm[] = []) =>
  searchTerms.flatMap(({ Key, Values }) => (Key === SearchTermKey.Commodity ? Values : []));

/**
 * The first symbol becomes the anchor and the rest are compared with it: A, B, C gives anchor A
 * with B and C. A single symbol has an empty comparison list, and no symbols give null.
 */
function toChartSymbols(symbols: readonly string[]) {
  const [anchorSymbol, ...compareSymbols] = symbols.map((name) => ({ name }));
  return anchorSymbol ? { anchorSymbol, compareSymbols } : null;
}

/**
 * `id` and `gridId` are fixed when the set is made, so another grid needs another set. The
 * selected symbols are different: they follow the current grid in the store.
 */
function createPageSelectors(id: string, gridId: string | undefined) {
  const getPage = (state: Root) => getTopicPageState(state, id);
  const getData = (state: Root) => getPage(state).data;
  // Only the first tab of the page is read. The fallback covers both a page without data and one
  // without tabs.
  const getGrids = (state: Root) => getData(state)?.tabs[0]?.grids ?? noGrids;
  // A grid is identified by its title; if two share one, the first is found. The result is null
  // without a grid id and undefined if no title matches, so readers use `?.`.
  const getGrid = (state: Root) =>
    gridId ? getGrids(state).find(({ title }) => title === gridId) : null;
  const getGridPriceData = (state: Root) => (gridId ? getOwn(getPage(state).prices, gridId) : null);
  const getKeyPrices = (state: Root) => getPage(state).keyPrices;

  /** The symbols of the current grid, whatever the options say. */
  function getSelectedSymbols(state: Root) {
    const { selectedSymbols, currentGridId } = getPage(state);
    // The shared array also matters to `getAdvancedChartSymbolsInfo`, which computes again
    // whenever its input is another reference.
    return getOwn(selectedSymbols, currentGridId) ?? noSymbols;
  }

  // Selectors that build an object or array go through `createSelector`; the others return a
  // stored value, a constant or a primitive. A new selector that builds its result needs the same,
  // or its readers redraw at every change of the store.
  return {
    getData,
    getMenuServiceLine: (state: Root) => getPage(state).menuServiceLine,
    getCurrentGridId: getCurrentGridId(id),
    getChartSelectorState: getChartSelectorState(id),
    // Selected member by member, so that a new price does not redraw the whole page.
    getLoadState: createSelector(
      [
        getData,
        (state: Root) => getPage(state).isProcessing,
        (state: Root) => getPage(state).error,
      ],
      (data, isProcessing, error) => ({
        isProcessing,
        hasPrices: Boolean(data?.tabs[0]?.grids[0]?.metadata.length),
        isLoaded: data !== null,
        error,
      }),
    ),
    // True as soon as the page names one commodity to search for; getTopicTabs shows no article
    // tab without it.
    showNews: (state: Root) => getCommodityTerms(getData(state)?.searchTerms).length > 0,

    getGrids,
    getGridNames: createSelector([getGrids], (grids) =>
      grids.filter(({ metadata }) => metadata.length > 0).map(({ title }) => title),
    ),
    getGrid,
    getColumns: (state: Root) => getGrid(state)?.columns ?? noColumns,
    getGridDescription: createSelector([getGrid], (grid) => ({
      header: grid?.header ?? '',
      footer: grid?.footer ?? '',
    })),
    /** Whether the grid can be charted, and the user may see charts. */
    getPageInfo: createSelector([getGrid, getUserFlags], (grid, flags) => ({
      showChart:
        Boolean(grid?.showChart) && (flags.hasAdvancedCharting || flags.hasForwardCurvesCharting),
    })),
    getGridPriceData,
    getPrices: (state: Root) => getGridPriceData(state) ?? defaultPriceEntry,
    // Reads past the initial page, so it gives undefined for a page that was never opened.
    // usePriceLoads watches the reference, not the content.
    getTradeAndFlowDates: ({ topicPages }: Root) => getOwn(topicPages, id)?.tradeAndFlowDates,

    getKeyPrices,
    getKeySymbols: (state: Root) => getData(state)?.benchmarkSymbols ?? noSymbols,
    // Also false while the page's data is not loaded.
    hasKeyPrices: (state: Root) => Boolean(getData(state)?.benchmarkSymbols.length),
    /** True while they are not known. */
    hasKeyPricesData: (state: Root) => getKeyPrices(state).data?.length !== 0,

    getSelectedSymbols,
    isSymbolSelected: (symbol: string) => (state: Root) =>
      getSelectedSymbols(state).includes(symbol),
    // Gives a symbol only if it is the sole one selected: A gives A, while A and B, or none at
    // all, give false.
    getLastSelectedSymbol(state: Root) {
      const [first, second] = getSelectedSymbols(state);
      return second === undefined && (first ?? false);
    },
    getAdvancedChartSymbolsInfo: createSelector([getSelectedSymbols], toChartSymbols),

    getMarketCommentary: (state: Root) => getPage(state).marketCommentary,
    getMarketCommentaryData: (state: Root) => getPage(state).marketCommentary.data,
    getMarketCommentaryUnreadCount: (state: Root) => getPage(state).marketCommentary.unreadCount,
    getSubscriberNotes: (state: Root) => getPage(state).subscriberNotes,
    getNews: (state: Root) => getPage(state).news,
    getNewsData: (state: Root) => getPage(state).news.data,
    getNewsUnreadCount: (state: Root) => getPage(state).news.unreadCount,
    getReports: (state: Root) => getPage(state).reports,
  };
}

/**
 * The two halves end up in one object, where a member here would replace one of the same name from
 * `createPageSelectors`.
 */
function createFilterSelectors(id: string, filterType: FilterType | undefined) {
  // The filter type doubles as the key of the feed in the page's state, so its values must match
  // the names there.
  const getFeed = (state: Root) => filterType && getTopicPageState(state, id)[filterType];
  const getSearchTerms = (state: Root) => getTopicPageState(state, id).data?.searchTerms;
  const getFilters = (state: Root) => getFeed(state)?.filters ?? commonInitialFilterState;
  const getFacetFilters = (state: Root) => getFeed(state)?.facetFilters ?? noChoices;
  const getDefaultFilter = (state: Root) => getFeed(state)?.defaultFilters ?? noChoices;
  const isNews = filterType === FilterType.News;

  // Lists the filters that the feed offers, in the order built below. `getIsFilterActive` depends
  // on it too: a chosen commodity counts only if that filter is offered.
  const getAvailableFilters = createSelector(
    [getSearchTerms, getCommodity],
    (searchTerms, commodities): string[] => {
      // Before the search terms are known nothing is offered, not even the period.
      if (!searchTerms) return [];
      // `ALL` is not in the commodity tree but is accepted as a name too.
      const known = [...listNames(commodities), ALL];
      // One known name is enough. A page whose commodities are all missing from the tree gets no
      // commodity filter.
      const hasCommodity = getCommodityTerms(searchTerms).some((name) => known.includes(name));
      // News gets the period and the keyword, reports the period, the filter type and the facets,
      // any other feed just the period; each is preceded by the commodity if it applies.
      return [
        ...(hasCommodity ? [COMMON_FILTERS.Commodity] : []),
        COMMON_FILTERS.Period,
        ...(isNews ? [COMMON_FILTERS.Keyword] : []),
        ...(filterType === FilterType.Reports
          ? [COMMON_FILTERS.FilterType, COMMON_FILTERS.Facets]
          : []),
      ];
    },
  );

  // For `getIsFilterActive`, news facets are compared with their usual choice after sorting, so
  // the order of picking does not matter. In the other feeds any key among the facet choices
  // counts as active.
  return {
    getFilters,
    getFacets: (state: Root) => getFeed(state)?.facets ?? noFacets,
    getFacetFilters,
    /** The facet choices that count as none. */
    getDefaultFilter,
    /** The subject of the feed while the user has chosen nothing. */
    getDefaultFilters: createSelector(
      [getSearchTerms, (state: Root) => getTopicPageState(state, id).news.facets],
      (searchTerms, newsFacets): TopicPageFilters => ({
        ...commonInitialFilterState,
        commodity: getSearchTermValues(SearchTermKey.Commodity, searchTerms),
        region: getSearchTermValues(SearchTermKey.Region, searchTerms),
        contentType:
          getValuesFromFacets(newsFacets, facetFilterNames.contentType) ??
          contentTypeByType(filterType),
      }),
    ),
    getAvailableFilters,
    // An empty list of terms still shows the button; only missing terms hide it.
    getShowFilterButton: (state: Root) => getSearchTerms(state) !== undefined,
    getIsFilterActive: createSelector(
      [getFilters, getAvailableFilters, getFacetFilters, getDefaultFilter],
      (filters, available, chosen, usual) =>
        Boolean(
          (available.includes(COMMON_FILTERS.Commodity) && filters.commodity?.length) ||
          !dequal(getPeriod(filters), AppConstants.DEFAULT_NEWS_PERIOD) ||
          filters.keyword ||
          isShowFavorite(filters.custom) ||
          filters.filterType?.length ||
          (isNews
            ? !dequal(deepSortFilters(chosen), deepSortFilters(usual))
            : Object.keys(chosen).length),
        ),
    ),
  };
}

/**
 * The selectors of one page. Some remember their result: create the set once, not in each render.
 */
export const createTopicPageSelectors = (
  id: string,
  { gridId, filterType }: TopicPageSelectorOptions = {},
) => ({ ...createPageSelectors(id, gridId), ...createFilterSelectors(id, filterType) });
