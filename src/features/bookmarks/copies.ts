import { createAction } from '@reduxjs/toolkit';
import { call, put, select, take, takeLeading } from 'typed-redux-saga';

import { NewsTab } from '@/constants/contentEnums';
import { saveImagesSuccess } from '@/features/article/images/imageSlices';
import { fetchArticle, fetchArticleFail } from '@/features/article/newsDetails';
import { interactionsEnd } from '@/platform/device/appLife';
import { isNoConnection } from '@/services/http/callEnd';
import { untilNextTry } from '@/services/untilNextTry';
import { isOfflineMode } from '@/store/user/selectors';

import { getMissingCopies } from './selectors';
import type { SavingPlace } from './slice';

/** Asks for the copies that are missing, wherever the articles were saved. */
export const keepMissingCopies = createAction('bookmarks/keep-missing-copies');

/** Loads an article that the user saves with its pictures, so that it can be read offline. */
export const keepCopy = (articleId: string, { location, locationName }: SavingPlace = {}) =>
  put(fetchArticle(articleId, NewsTab.AllNews, location, locationName, false, true, 'download'));

const isCut = (action: { type: string }) =>
  fetchArticleFail.match(action) && isNoConnection(action.payload.error);

/** One after the other, to leave the connection to what the reader asks for. */
function* keepMissingCopiesWorker() {
  const ids = [...(yield* select(getMissingCopies))];
  let tries = 0;
  for (let id = ids[0]; id && !(yield* select(isOfflineMode)); id = ids[0]) {
    yield* call(interactionsEnd);
    yield* put(fetchArticle(id, NewsTab.AllNews, undefined, undefined, false, true, 'sync'));
    const end = yield* take(
      (action: { type: string }) =>
        (saveImagesSuccess.match(action) || fetchArticleFail.match(action)) &&
        action.payload.articleId === id,
    );
    if (isCut(end)) {
      tries = yield* untilNextTry(tries);
    } else {
      tries = 0;
      ids.shift();
    }
  }
}

export function* savedCopiesSaga() {
  yield* takeLeading([keepMissingCopies, isCut], keepMissingCopiesWorker);
}
