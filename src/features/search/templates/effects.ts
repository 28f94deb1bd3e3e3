/*
 * Runs the loads of the template pages. A page load reads the list from the state, asks for
 * articles and stores the answer if no newer load of that content has begun. A first load also
 * sends updateFilters, whose worker fetches the facets independently of the articles. A catch-up
 * takes its own path and merges missed articles into the existing list. The reducer has already
 * handled an action when its worker starts, so the workers read the restarted list and the new
 * filters.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType, PageContentType } from '@/constants/contentEnums';
import { checkAlert } from '@/features/alerts/slice';
import { catchUpArticles, readArticles } from '@/records/articles/listReads';
import { getPeriod } from '@/records/articles/filters';
import { newsApi } from '@/records/articles/service';
import type { FacetsRequest } from '@/records/facets/facetsQuery';
import { facetFilterNames as names, getChoice, getFacetsData } from '@/records/facets/newsFacets';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { facetsFail } from '@/store/updateFiltersFail';
import { toQueryPart } from '@/utils/queryWords';

import { SUBSCRIBER_NOTES_POSTFIX } from '../articleSearches';
import { toTypesClause } from '../newsWorkers';
import { createSelectorByType, getNotesAlertList } from './selectors';
import * as actions from './slice';

const facets = ['commodity', 'geography'];

/**
 * The fixed part of the facet request for each content type; period, sector and hierarchy are
 * added when it is sent.
 */
const facetRequests: Record<PageContentType, FacetsRequest> = {
  [PageContentType.Botes]: {
    searchText: ` AND ${toTypesClause(['Market Information Summary', 'Assessment Summary'], ', ')}`,
    contentGroup: 'Market Information',
    facets,
  },
  [PageContentType.Tenders]: {
    searchText: ` AND ${toTypesClause([PageContentType.Tenders])}`,
    facets,
  },
  [PageContentType.Heards]: { searchText: '', contentType: PageContentType.Heards, facets },
  [PageContentType.SubscriberNotes]: {
    searchText: SUBSCRIBER_NOTES_POSTFIX,
    facets: [...facets, 'contentType'],
  },
};

/** Only subscriber notes have the facet "Type". */
function getQuery({ filters, facetFilters }: actions.TemplatePage) {
  // Chosen types become part of the query text. Without them the keyword goes out as it is; with
  // them, empty parts are dropped first, so that no AND is left without a partner.
  const types = getChoice(facetFilters, names.type);
  const { keyword = '' } = filters;
  if (!types?.length) return keyword;
  return [toQueryPart(keyword), toTypesClause(types)].filter(Boolean).join(' AND ');
}

/**
 * Counts loads by content type, so a load of one page does not outdate the load of another.
 */
const beginLoad = createNewestCheck();

/**
 * Builds the request from the state at the moment of the call. A choice in the facets wins over
 * the region or commodity in the filters. A sector of 'a,b' becomes ['a', 'b'], and an empty one
 * is left out.
 */
function* readSearch({ contentType, sector }: actions.TemplatePlace) {
  const list = yield* select(createSelectorByType(contentType).getData);
  const { filters, facetFilters } = list;
  return {
    query: getQuery(list),
    filters: {
      ...filters,
      region: getChoice(facetFilters, names.geography) ?? filters.region,
      commodity: getChoice(facetFilters, names.commodity) ?? filters.commodity,
      contentType: [contentType],
      sector: sector ? sector.split(',') : undefined,
    },
  };
}

/** Loads and merges what has been published since the reader left the page. */
function* catchUpWorker(place: actions.TemplatePlace) {
  const { contentType } = place;
  yield* catchUpArticles({
    name: contentType,
    getList: createSelectorByType(contentType).getData,
    // Passed as a function, so the search is read from the state when catchUpArticles asks for it,
    // not when the worker starts.
    readSearch: () => readSearch(place),
    ask: (search, page) => newsApi.getSearchTemplate({ ...search, page }),
    onRead: (missed) => actions.addMissed({ contentType, missed }),
  });
}

/**
 * Matches the start of a first load of the same content. Further pages and loads of other content
 * do not match, so they let a catch-up go on.
 */
const isStartOf = (contentType: PageContentType) => (action: Action) =>
  actions.fetchPage.match(action) &&
  action.payload.contentType === contentType &&
  action.payload.loadType === LoadType.Load;

function* fetchPageWorker({
  payload,
}: ReturnType<typeof actions.fetchPage | typeof actions.setFilters>) {
  const { contentType, sector } = payload;
  // setFilters carries no load type. Its reducer case has restarted the list, so it counts as a
  // first load.
  const loadType = 'loadType' in payload ? payload.loadType : LoadType.Load;
  // Takes no part in the newest check. Since takeEvery lets workers run side by side, the race is
  // what cancels a catch-up when a first load begins.
  if (loadType === LoadType.CatchUp) {
    // The next sector has the same list.
    yield* race([call(catchUpWorker, payload), take(isStartOf(contentType))]);
    return;
  }
  const list = yield* select(createSelectorByType(contentType).getData);
  // This comes before beginLoad, so a request with no page to load does not outdate a load that is
  // still running.
  if (getPageToLoad(list, loadType) === undefined) return;
  const isNewest = beginLoad(contentType);
  if (loadType === LoadType.Load) yield* put(actions.updateFilters({ contentType, sector }));

  try {
    const search = yield* readSearch(payload);
    const answer = yield* call(() =>
      readArticles(list, loadType, (page) => newsApi.getSearchTemplate({ ...search, page })),
    );
    // A newer load may have begun during the wait. Its list must not receive the rows of the older
    // search, nor, below, its error.
    if (isNewest()) yield* put(actions.fetchPageSuccess(answer, contentType, loadType));
  } catch (error) {
    if (isNewest()) yield* put(actions.fetchPageFail({ contentType, error }));
  }
}

function* updateFiltersWorker({ payload }: ReturnType<typeof actions.updateFilters>) {
  const { contentType, sector, period } = payload;
  const isNotes = contentType === PageContentType.SubscriberNotes;
  // Used for the period only: one given in the action, as from an open filter sheet, goes before
  // the page's own.
  const filters = yield* select(createSelectorByType(contentType).getFilters);
  try {
    const fetchedFacetsData = yield* call(newsApi.getFacets, {
      ...facetRequests[contentType],
      getHierarchy: true,
      period: period ?? getPeriod(filters),
      sector,
    });
    const data = getFacetsData({ fetchedFacetsData }, isNotes);
    yield* put(actions.updateFiltersSuccess({ contentType, data }));
    // Has to follow the put above, because the selector builds the alert list from the facets just
    // stored.
    if (isNotes) yield* put(checkAlert(yield* select(getNotesAlertList(sector))));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}

export function* searchTemplateSaga() {
  // Page loads run side by side and are sorted out by isNewest, while a new updateFilters cancels
  // the facet request before it, whatever its content type.
  yield* takeEvery([actions.fetchPage, actions.setFilters], fetchPageWorker);
  yield* takeLatest(actions.updateFilters, updateFiltersWorker);
}
