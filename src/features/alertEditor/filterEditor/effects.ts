import { call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { getAlertFilters } from '@/features/alerts/alertFilters';
import { SUBSCRIBER_NOTES } from '@/features/alerts/newsAlertCriteria';
import { getOpenedAlert } from '@/features/alerts/selectors';
import { setDefaultAlertOptions } from '@/features/alerts/slice';
import type { WrittenContentTab } from '@/features/alerts/types';
import * as news from '@/features/news/selectors';
import { completeLinks } from '@/records/articles/attachments';
import { newsApi } from '@/records/articles/service';
import type { NewsFilters } from '@/records/articles/types';
import { facetFilterNames, getChoice, getFacetsData } from '@/records/facets/newsFacets';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { getPreferences } from '@/store/user/getPreferences';
import { getDefaultToAndFromDates } from '@/utils/dateRanges';
import { toQueryPart } from '@/utils/queryWords';

import { getFacets, getFilters, getStatus } from './selectors';
import * as editor from './slice';

const beginLoad = createNewestCheck();

const newsClause = ' AND contentType IN ("Top News","News","Market Commentary","Spotlight")';

/** The articles for which the facets are counted. */
const clauses: Partial<Record<WrittenContentTab, string>> = {
  commentary: ' AND contentType IN ("Market Commentary")',
  rationale: ' AND contentType IN ("Rationale")',
  subscriberNotes: ' AND contentGroup: "SubscriptionNotice"',
};

async function loadFacets(tab: WrittenContentTab | undefined, keyword = '') {
  const isNotes = tab === 'subscriberNotes';
  const [fetchedFacetsData, topics, types] = await Promise.all([
    newsApi.getFacets({
      getHierarchy: true,
      searchText: tab ? `${toQueryPart(keyword)}${clauses[tab] ?? newsClause}` : newsClause,
      facets: isNotes
        ? ['commodity', 'geography', 'sector', 'contentType']
        : ['commodity', 'sector', 'geography'],
    }),
    newsApi.getSubjectFacets(),
    isNotes ? undefined : newsApi.getContentTypeFacets({ source: 'allNews' }),
  ]);
  const sources = { fetchedFacetsData, subject: { data: topics }, contentType: { data: types } };
  return getFacetsData(sources, isNotes);
}

function* updateFacets(tab: WrittenContentTab | undefined): Generator<unknown, void> {
  const isNewest = beginLoad('facets');
  try {
    const { keyword } = yield* select(getFilters);
    const facets = yield* call(loadFacets, tab, keyword);
    if (isNewest()) yield* put(editor.updateFiltersSuccess(facets));
  } catch (error) {
    if (!isNewest()) return;
    yield* put(editor.updateFiltersFail(error));
    // The facets of all news are better than none.
    if (tab) yield* updateFacets(undefined);
  }
}

/** The filters that an edit begins with: those of the alert, or for a new one the feed's. */
function* readFirstFilters({ id }: editor.EditedAlert) {
  if (!id) return { facets: yield* select(news.getFacetFilters) };
  const opened = yield* select(getOpenedAlert);
  return getAlertFilters(opened?.alert, yield* select(getFacets), yield* select(news.getFacets));
}

function* readSearchFilters({ tab }: editor.EditedAlert) {
  const { filters, facetFilters } = yield* select(getStatus);
  const chosen = (name: string) => getChoice(facetFilters, name) ?? [];
  const types = getChoice(facetFilters, facetFilterNames.contentType);
  const search: NewsFilters = {
    commodity: chosen(facetFilterNames.commodity),
    sector: chosen(facetFilterNames.sector),
    subject: chosen(facetFilterNames.subject),
    region: chosen(facetFilterNames.geography),
    contentType: types?.[0] === SUBSCRIBER_NOTES ? ['SubscriptionNotice'] : types,
    keyword: filters.keyword,
    // Without a period only the latest articles are searched.
    period: tab ? getDefaultToAndFromDates([], yield* select(getPreferences)) : undefined,
  };
  return search;
}

function* fetchAlertNewsWorker({ payload }: ReturnType<typeof editor.fetchAlertNews>) {
  const page = getPageToLoad(yield* select(getStatus), payload.loadType);
  if (page === undefined) return;
  const isNewest = beginLoad('preview');
  try {
    if (payload.isStart) {
      yield* updateFacets(payload.tab);
      if (!isNewest()) return;
      yield* put(editor.setManageFilters(yield* readFirstFilters(payload)));
    } else if (payload.loadType !== LoadType.PageLoad && (yield* select(getFacets)).length === 0) {
      // They could not be loaded at the start, and without them there is nothing to choose from.
      yield* put(editor.updateFilters(payload));
    }
    const filters = yield* readSearchFilters(payload);
    const answer = yield* call(newsApi.getAlertNews, { page, filters });
    if (isNewest()) yield* put(editor.fetchAlertNewsSuccess(completeLinks(answer)));
  } catch (error) {
    if (isNewest()) yield* put(editor.fetchAlertNewsFail(error));
  }
}

export function* newsFilterEditorSaga() {
  yield* takeEvery(editor.fetchAlertNews, fetchAlertNewsWorker);
  yield* takeLatest(editor.setFilters, ({ payload: { id, tab } }) =>
    fetchAlertNewsWorker(editor.fetchAlertNews({ id, tab, loadType: LoadType.Load })),
  );
  yield* takeLatest(editor.updateFilters, ({ payload }) => updateFacets(payload.tab));
  yield* takeLatest([editor.setEmptyData, editor.setDefaultState, setDefaultAlertOptions], () => {
    beginLoad('preview');
    beginLoad('facets');
  });
}
