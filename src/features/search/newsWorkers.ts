import type { ActionCreatorWithPreparedPayload, UnknownAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';

import { ContentType, LoadType } from '@/constants/contentEnums';
import type { DatePair } from '@/constants/datePeriod';
import type { Facet, FacetFilters } from '@/constants/filters';
import { MENU_ROUTES } from '@/hub/names';
import { getPeriod } from '@/records/articles/filters';
import { readArticles } from '@/records/articles/listReads';
import { newsApi } from '@/records/articles/service';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import {
  facetFilterNames as names,
  getChoice,
  getFacetsData,
  spotlightDefaultContentType,
} from '@/records/facets/newsFacets';
import { newsSortBy } from '@/records/facets/searchFacets';
import { searchApi, type SearchNewsFilters } from '@/records/search/service';
import { loadBeside, loadInTime } from '@/store/loadBeside';
import { facetsFail } from '@/store/updateFiltersFail';
import { isChinaUser } from '@/store/user/selectors';
import { toQueryPart } from '@/utils/queryWords';

import { isOpenSearch } from './selectors';
import type { Loaded } from './types';

// Loads of lists of articles with their facets, for the search and for any list that is like it.

/** The state of a list when its worker runs; its reducer has handled the action already. */
type ListState = {
  searchText?: string;
  filters: SearchNewsFilters;
  facetFilters: FacetFilters;
  facets: readonly Facet[];
  data: readonly NewsSearchItem[];
  nextPage: number;
};

/** Which facets a list has. */
export type FacetOptions = {
  /** The service's keys. */
  facets: readonly string[];
  /** Limits the content for which the facets are counted. */
  searchTextPostfix?: string;
  fetchSubject?: boolean;
  /** Adds the content types of the news, or those of the briefings. */
  fetchContentType?: boolean;
  isBriefings?: boolean;
  /** Subscriber notes use other names for their facets. */
  isSNType?: boolean;
  isSpotlight?: boolean;
  isCommentary?: boolean;
};

/** The way in which a list's filters become its request. */
export type SearchOptions = {
  subjectType?: string;
  transformQueryFunc?: (query: string, facetFilters: FacetFilters) => string;
  transformFiltersFunc?: (
    filters: SearchNewsFilters,
    facetFilters: FacetFilters,
    facets: readonly Facet[],
  ) => SearchNewsFilters;
  /** A keyword takes the place of the search text. */
  isWrittenContent?: boolean;
};

type ListOptions<Root> = FacetOptions & {
  dataSelector: (state: Root) => ListState;
  fetchActionSuccess: (loaded: Loaded<NewsSearchPage>) => UnknownAction;
};

export const defaultTransformFiltersFunc = (
  filters: SearchNewsFilters,
  facetFilters: FacetFilters,
): SearchNewsFilters => ({
  ...filters,
  subject: getChoice(facetFilters, names.subject) ?? filters.subject,
  contentType: getChoice(facetFilters, names.contentType) ?? filters.contentType,
  region: getChoice(facetFilters, names.geography) ?? filters.region,
  commodity: getChoice(facetFilters, names.commodity) ?? filters.commodity,
  sector: getChoice(facetFilters, names.sector) ?? filters.sector,
});

/** The condition that limits a query to these content types. */
export const toTypesClause = (types: readonly string[], separator = ',') =>
  `contentType IN (${types.map((type) => `"${type}"`).join(separator)})`;

export function getCorrectSearchSubscriberNotesString(query: string, facetFilters: FacetFilters) {
  const types = getChoice(facetFilters, names.type);
  return types?.length ? `${toQueryPart(query)} AND ${toTypesClause(types, ', ')}` : query;
}

type Names = readonly { Name: string }[];

async function loadContentTypes({ isSpotlight, isBriefings, fetchContentType }: FacetOptions) {
  if (isSpotlight) return newsApi.getContentTypeFacets({ from: MENU_ROUTES.Spotlights });
  if (!fetchContentType) return undefined;
  return newsApi.getContentTypeFacets(
    isBriefings ? { from: MENU_ROUTES.Briefings } : { source: 'allNews' },
  );
}

type FacetRequest = {
  text: string;
  period: DatePair;
  contentTypes: Promise<Names | undefined>;
  withSort: boolean;
};

async function loadFacets(options: FacetOptions, request: FacetRequest) {
  const { facets, searchTextPostfix = '', isCommentary, isSpotlight } = options;
  const [fetchedFacetsData, subjects, types] = await Promise.all([
    newsApi.getFacets({
      getHierarchy: true,
      searchText: `${toQueryPart(request.text)}${searchTextPostfix}`,
      facets,
      period: request.period,
    }),
    options.fetchSubject ? newsApi.getSubjectFacets() : undefined,
    request.contentTypes,
  ]);
  return getFacetsData(
    {
      fetchedFacetsData,
      subject: { data: subjects, DisplayName: isCommentary || isSpotlight ? 'Subject' : '' },
      contentType: { data: types, DisplayName: isSpotlight ? names.type : '' },
      sortBy: request.withSort ? { data: newsSortBy } : undefined,
    },
    options.isSNType,
  );
}

/** Whether all content types are asked for, which the service wants to have by name. */
const asksForAllTypes = ({ facetFilters }: ListState, isSpotlight = false) => {
  const chosen = getChoice(facetFilters, names.contentType);
  return isSpotlight ? !chosen?.length : chosen?.length === 0;
};

/** All that the list offers by now, or else what it has offered before. */
function* readAllTypes(
  { facets }: ListState,
  { isSpotlight }: FacetOptions,
  loading: Promise<Names | undefined> | undefined,
) {
  const loaded = yield* loadInTime(async () => loading);
  if (loaded) return loaded.map(({ Name }) => Name);
  const offered = facets.find(({ Name }) => Name === names.contentType)?.Values;
  return offered?.map(({ Value }) => Value) ?? (isSpotlight ? spotlightDefaultContentType : []);
}

type ArticleListOptions<Root> = ListOptions<Root> & SearchOptions;

/** The current search of a list, without its page. */
export function* readArticleSearch<Root>({
  dataSelector,
  subjectType = '',
  isWrittenContent,
  isCommentary,
  transformQueryFunc = (query) => query,
  transformFiltersFunc = defaultTransformFiltersFunc,
}: Pick<ArticleListOptions<Root>, keyof SearchOptions | 'dataSelector' | 'isCommentary'>) {
  const { filters, facetFilters, facets, searchText } = yield* select(dataSelector);
  const openSearch = yield* select(isOpenSearch);
  const text = (isWrittenContent && filters.keyword) || searchText || '';
  const [sort = 'date'] = getChoice(facetFilters, names.sortBy) ?? [];
  return {
    query: transformQueryFunc(text, facetFilters),
    subjectType,
    filters: {
      ...transformFiltersFunc(filters, facetFilters, facets),
      ...(isCommentary && { contentType: [ContentType.MarketCommentary] }),
    },
    isWrittenContent,
    openSearch,
    openSearchSort: openSearch ? sort.toLowerCase() : undefined,
  };
}

type LoadOptions<Root> = ArticleListOptions<Root> & {
  /** The list's fetch action, or the one that has set its filters. */
  action: UnknownAction;
  fetchAction: Pick<ActionCreatorWithPreparedPayload<never, { loadType: LoadType }>, 'match'>;
};

type FacetsOwner<Root> = {
  dataSelector: (state: Root) => { searchText?: string; nextPage: number };
  fetchActionSuccess: (loaded: Omit<Loaded<never>, 'searchData'>) => UnknownAction;
};

/**
 * Loads the facets of a list beside its articles, and puts them into it when they come, unless it is
 * about another text by then. The list also learns that they could not be loaded.
 */
export function* receiveFacets<Root>(
  { dataSelector, fetchActionSuccess }: FacetsOwner<Root>,
  load: () => Promise<readonly Facet[]>,
) {
  const getText = (state: Root) => dataSelector(state).searchText;
  const text = yield* select(getText);
  const read = async () => ({ facetsData: await load().catch(() => undefined) });
  yield* loadBeside(read, function* (loaded) {
    if (text !== (yield* select(getText))) return;
    const ofChina = yield* select(isChinaUser);
    yield* put(fetchActionSuccess({ ...loaded, isFresh: true, isChinaUser: ofChina }));
  });
}

/** Loads the facets of a list alone, for a filter sheet that has opened without any. */
export function* updateFacets<Root>(
  { dataSelector, fetchActionSuccess }: FacetsOwner<Root>,
  load: (searchText: string) => Promise<readonly Facet[]>,
) {
  const getText = (state: Root) => dataSelector(state).searchText ?? '';
  const text = yield* select(getText);
  try {
    const facetsData = yield* call(load, text);
    if (text === (yield* select(getText))) yield* put(fetchActionSuccess({ facetsData }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}

/** One page of a list. A fresh load asks for the facets, too. */
export function* searchNewsRelatedToFacetsWorker<Root>(options: LoadOptions<Root>) {
  const { action, fetchAction, isWrittenContent } = options;
  const list = yield* select(options.dataSelector);
  const search = yield* readArticleSearch(options);
  const text = (isWrittenContent && list.filters.keyword) || list.searchText || '';
  const isFetch = fetchAction.match(action);
  const loadType = isFetch ? action.payload.loadType : LoadType.Load;

  const isFresh = loadType === LoadType.Load;
  const isOfAllTypes = asksForAllTypes(list, options.isSpotlight);
  const hasTypes = !isOfAllTypes || (!isFresh && list.facets.length > 0);
  const allTypes = hasTypes ? undefined : loadContentTypes(options);
  if (isFresh && isFetch) {
    yield* receiveFacets(options, () =>
      loadFacets(options, {
        text,
        period: getPeriod(list.filters),
        contentTypes: allTypes ?? loadContentTypes(options),
        withSort: search.openSearch,
      }),
    );
  }
  const filters = {
    ...search.filters,
    ...(isOfAllTypes && { contentType: yield* readAllTypes(list, options, allTypes) }),
  };
  const searchData = yield* call(() =>
    readArticles(list, loadType, (page) => searchApi.searchNews({ ...search, page, filters })),
  );
  yield* put(
    options.fetchActionSuccess({
      searchData,
      isChinaUser: yield* select(isChinaUser),
      isCatchUp: loadType === LoadType.CatchUp,
    }),
  );
}

type UpdateOptions<Root> = ListOptions<Root> & {
  period: DatePair;
  /** Replaces the list's own search text. */
  searchText?: string;
  /** Only the news keep "Market Commentary" among their content types. */
  isNewsType?: boolean;
};

/** The facets of a list for another period. */
export function* updateNewsFacetFiltersWorker<Root>(options: UpdateOptions<Root>) {
  const getText = (state: Root) => options.searchText || options.dataSelector(state).searchText;
  const text = yield* select(getText);
  const isOffered = ({ Name }: Names[number]) =>
    options.isNewsType || Name !== ContentType.MarketCommentary;
  try {
    const facetsData = yield* call(loadFacets, options, {
      text: text ?? '',
      period: options.period,
      withSort: yield* select(isOpenSearch),
      contentTypes: loadContentTypes(options).then((types) => types?.filter(isOffered)),
    });
    if (text !== (yield* select(getText))) return;
    yield* put(options.fetchActionSuccess({ facetsData, isChinaUser: yield* select(isChinaUser) }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}
