import { call, put, race, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { checkAlert } from '@/features/alerts/slice';
import { catchUpArticles, readArticles } from '@/records/articles/listReads';
import { getPeriod } from '@/records/articles/filters';
import { newsApi } from '@/records/articles/service';
import type { NewsFilters } from '@/records/articles/types';
import {
  facetFilterNames,
  getBriefingTypes,
  getChoice,
  getFacetsData,
  spotlightDefaultContentType,
} from '@/records/facets/newsFacets';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { loadInTime } from '@/store/loadBeside';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserFlags } from '@/store/user/selectors';
import { getDefaultToAndFromDates } from '@/utils/dateRanges';
import type { DatePreferences } from '@/utils/dates';

import { briefings } from './briefings';
import type { FetchRequest, KeySector, ListName } from './createSpotlightList';
import { spotlights } from './spotlights';

const lists = { spotlights, briefings };

const { commodity, geography, subject, type } = facetFilterNames;

const beginLoad = createNewestCheck();

/** The content for which the facets of a list are counted. */
function* getTypesClause(name: ListName, isFromAnalyticsResearch: boolean) {
  if (name === 'spotlights') {
    const types = isFromAnalyticsResearch ? spotlightDefaultContentType : ['Spotlight'];
    return ` AND contentType IN (${types.map((one) => `"${one}"`).join(',')})`;
  }
  const types = getBriefingTypes(yield* select(getUserFlags));
  return ` AND contentType IN (${types.join(',')})`;
}

function loadPage(filters: NewsFilters, page: number, preferences: DatePreferences) {
  const [fromDate, toDate] = getDefaultToAndFromDates(getPeriod(filters), preferences);
  return newsApi.getSpotlights({ page, filters, fromDate, toDate });
}

/** The effects of one list. The two lists only differ in their content types. */
function createListEffects(name: ListName) {
  const { actions, selectors } = lists[name];

  /** The chosen content types, else those that the list offers, or the usual ones until it does. */
  function* readContentTypes({ isFromAnalyticsResearch = false, from }: FetchRequest) {
    const chosen = getChoice(yield* select(selectors.getFacetFilters), type);
    if (name === 'spotlights' && isFromAnalyticsResearch) {
      return chosen ?? spotlightDefaultContentType;
    }
    if (chosen?.length) return chosen;
    const offered = (yield* select(selectors.getFacets)).find(({ Name }) => Name === type);
    if (offered?.Values.length) return offered.Values.map(({ Value }) => Value);
    const types = yield* loadInTime(() =>
      newsApi.getContentTypeFacets({ source: 'allNews', from }),
    );
    if (types) return types.map(({ Name }) => Name);
    return name === 'spotlights'
      ? spotlightDefaultContentType
      : getBriefingTypes(yield* select(getUserFlags));
  }

  function* readSearch(request: FetchRequest) {
    const { filters, facetFilters } = yield* select(selectors.getState);
    return {
      ...filters,
      contentType: yield* readContentTypes(request),
      region: getChoice(facetFilters, geography),
      commodity: getChoice(facetFilters, commodity) ?? filters.commodity,
      sector: request.serviceLine,
      subject: getChoice(facetFilters, subject) ?? filters.subject,
    } satisfies NewsFilters;
  }

  /** Loads and merges what has been published since the reader left the list. */
  function* catchUpWorker(request: FetchRequest) {
    const preferences = yield* select(getPreferences);
    yield* catchUpArticles({
      name,
      getList: selectors.getState,
      readSearch: () => readSearch(request),
      ask: (search, page) => loadPage(search, page, preferences),
      onRead: actions.addMissed,
    });
  }

  function* fetchWorker({ payload }: ReturnType<typeof actions.fetch>) {
    const { loadType, needUpdateFilters = false } = payload;
    if (loadType === LoadType.CatchUp) {
      // The next sector has the same list.
      yield* race([call(catchUpWorker, payload), take(actions.resetFilters)]);
      return;
    }
    const list = yield* select(selectors.getState);
    if (getPageToLoad(list, loadType) === undefined) return;
    const isNewest = beginLoad(name);
    try {
      if (loadType === LoadType.Load && needUpdateFilters) {
        yield* put(actions.updateFilters(payload));
      }
      const search = yield* readSearch(payload);
      const preferences = yield* select(getPreferences);
      const answer = yield* call(() =>
        readArticles(list, loadType, (page) => loadPage(search, page, preferences)),
      );
      if (isNewest()) yield* put(actions.fetchSuccess(answer, loadType));
    } catch (error) {
      if (isNewest()) yield* put(actions.fetchFail(error));
    }
  }

  function* checkListAlert(isFromAnalyticsResearch = false) {
    const [keySector] = yield* select(selectors.getServiceLine);
    const place = { keySector, isFromAnalyticsResearch };
    yield* put(checkAlert(yield* select(selectors.getAlertList, place)));
  }

  function* setFiltersWorker({
    payload: { isFromAnalyticsResearch, from },
  }: ReturnType<typeof actions.setFilters>) {
    const serviceLine = yield* select(selectors.getServiceLine);
    const request = { loadType: LoadType.Load, serviceLine, isFromAnalyticsResearch, from };
    yield* fetchWorker(actions.fetch(request));
    yield* checkListAlert(isFromAnalyticsResearch);
  }

  function* updateFiltersWorker({
    payload: { isFromAnalyticsResearch = false, commodity: chosen, from },
  }: ReturnType<typeof actions.updateFilters>) {
    const isNewest = beginLoad(`${name} facets`);
    try {
      const [sector] = yield* select(selectors.getServiceLine);
      const facets = yield* call(loadFacets, {
        searchText: yield* getTypesClause(name, isFromAnalyticsResearch),
        sector,
        isFromAnalyticsResearch: name === 'spotlights' && isFromAnalyticsResearch,
        from,
        hasContentTypes: name === 'briefings' || isFromAnalyticsResearch || Boolean(from),
      });
      if (!isNewest()) return;
      yield* put(actions.updateFiltersSuccess(facets, isFromAnalyticsResearch, chosen, from));
      yield* checkListAlert(isFromAnalyticsResearch);
    } catch (error) {
      if (isNewest()) yield* put(actions.updateFiltersFail(error));
    }
  }

  return function* watchList() {
    yield* takeEvery(actions.fetch, fetchWorker);
    yield* takeEvery(actions.setFilters, setFiltersWorker);
    yield* takeLatest(actions.updateFilters, updateFiltersWorker);
    yield* takeEvery(actions.resetFilters, () => {
      beginLoad(name);
      beginLoad(`${name} facets`);
    });
  };
}

type FacetsOptions = {
  searchText: string;
  sector?: KeySector;
  isFromAnalyticsResearch: boolean;
  from?: string;
  hasContentTypes: boolean;
};

async function loadFacets({
  searchText,
  sector,
  isFromAnalyticsResearch,
  from,
  hasContentTypes,
}: FacetsOptions) {
  const [fetchedFacetsData, topics, types] = await Promise.all([
    newsApi.getFacets({
      getHierarchy: true,
      searchText,
      facets: ['commodity', 'geography'],
      period: AppConstants.DEFAULT_NEWS_PERIOD,
      sector,
      isAnalytics: isFromAnalyticsResearch,
    }),
    newsApi.getSubjectFacets(),
    hasContentTypes ? newsApi.getContentTypeFacets({ source: 'allNews', from }) : undefined,
  ]);
  return getFacetsData({
    fetchedFacetsData,
    subject: { data: topics },
    contentType: { data: types },
    isFromAnalyticsResearch,
    from,
  });
}

export const spotlightsSaga = createListEffects('spotlights');
export const briefingsSaga = createListEffects('briefings');
