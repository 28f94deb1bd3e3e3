import { call, cancelled, debounce, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { AnalyticsLocation, NewsTab } from '@/constants/contentEnums';
import { updateMimeType } from '@/records/articles/attachments';
import { newsApi } from '@/records/articles/service';
import type { NewsSearchItem } from '@/records/articles/types';
import { CancelToken } from '@/services/http/apiClient';
import { isNotFound, MissingRecordError } from '@/services/http/callEnd';
import { withNotice } from '@/services/http/withNotice';
import { watch } from '@/services/watch/watch';
import { createAnswerOrder } from '@/store/createAnswerOrder';

import { saveImages } from './images/imageSlices';
import { fetchArticle, fetchArticleFail, fetchArticleSuccess } from './newsDetails';
import { fetchOldArticle, fetchOldArticleFail } from './oldNewsDetails';
import { getVersionById } from './selectors';
import { fetchArticleTranslationsFail, fetchArticleTranslationsSuccess } from './translations';

/** When someone leafs through a list, only the article on which they stop is loaded. */
const QUIET_PERIOD = 400;

/** An article that is saved while it loads is read twice, and may be corrected in between. */
const beginRead = createAnswerOrder();

/** An article has its links in another member than the items of a list. */
function completeLinks<Item extends NewsSearchItem>(item: Item): Item {
  const links = item.Properties?.LinkFragments;
  if (!links?.length) return item;
  const { LinkFragment } = updateMimeType({ Id: item.Id, LinkFragment: links });
  return { ...item, Properties: { ...item.Properties, LinkFragments: LinkFragment } };
}

export function* fetchArticleWorker({ payload }: ReturnType<typeof fetchArticle>) {
  const {
    articleId,
    newsTab = NewsTab.AllNews,
    location = '',
    location_name = AnalyticsLocation.AllNews,
    needToUploadImages,
    interaction_type,
  } = payload;
  const source = CancelToken.source();
  const isNewer = beginRead();
  try {
    const answer = yield* call(newsApi.getArticle, articleId, newsTab, source);
    const article = {
      ...completeLinks(answer),
      Translation: answer.Translation?.map(completeLinks),
    };
    yield* put(
      fetchArticleSuccess(
        articleId,
        newsTab,
        location,
        location_name,
        article,
        interaction_type,
        !isNewer(articleId),
      ),
    );
    if (needToUploadImages) yield* put(saveImages(articleId, newsTab, article));
  } catch (error) {
    // The app itself loads the copies of saved articles.
    const isCopy = interaction_type !== 'view';
    const { data } = yield* select(getVersionById(articleId));
    const isToldByPage = isNotFound(error) && !data?.Body;
    const isSilent = isCopy || isToldByPage;
    yield* put(fetchArticleFail(articleId, isSilent ? withNotice(error, false) : error));
  } finally {
    if (yield* cancelled()) source.cancel();
    else yield* call(watch.reloadWidgets);
  }
}

export function* readTranslationsWorker({ payload, meta }: ReturnType<typeof fetchArticleSuccess>) {
  if (meta.isOvertaken) return;
  const { Id, Properties, Translation = [] } = payload.articleResponse;
  const parentId = Properties?.LinkReferenceIds?.[0] ?? Id;
  try {
    yield* put(fetchArticleTranslationsSuccess(parentId, Translation));
  } catch (error) {
    yield* put(fetchArticleTranslationsFail(parentId, error));
  }
}

export function* fetchOldArticleWorker({ payload }: ReturnType<typeof fetchOldArticle>) {
  // Its page says that it is not available.
  const error = withNotice(new MissingRecordError('cant extract article info'), false);
  yield* put(fetchOldArticleFail({ articleId: payload.articleId, error }));
}

const isFetch = (isUrgent: boolean) => (action: { type: string }) =>
  fetchArticle.match(action) && action.meta.isUrgent === isUrgent;

export function* articleSaga() {
  yield* takeEvery(isFetch(true), fetchArticleWorker);
  yield* debounce(QUIET_PERIOD, isFetch(false), fetchArticleWorker);
  yield* takeLatest(fetchArticleSuccess, readTranslationsWorker);
}

export function* oldArticleSaga() {
  yield* takeLatest(fetchOldArticle, fetchOldArticleWorker);
}
