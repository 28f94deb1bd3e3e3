import { createAction } from '@reduxjs/toolkit';
import { call, put, select, take, takeLeading } from 'typed-redux-saga';

import { NewsTab } from '@/constants/contentEnums';
import { saveImagesSuccess } from '@/features/article/images/imageSlices';
import { fetchArticle, fetchArticleFail } from '@/features/article/newsDetails';
import { interactionsEnd } from '@/platform/device/appLife';
import { isNoConnection } from '@/services/http/callEnd';

import { getMissingCopies } from './selectors';
import type { SavingPlace } from './slice';

/** Asks for the copies that are missing, wherever the articles were saved. */
export const keepMissingCopies = createAction('bookmarks/keep-missing-copies');

/** Loads an article that the user saves with its pictures, so that it can be read offline. */
export const keepCopy = (articleId: string, { location, locationName }: SavingPlace = {}) =>
  put(fetchArticle(articleId, NewsTab.AllNews, location, locationName, false, true, 'download'));

/** One after the other, to leave the connection to what the reader asks for. */
function* keepMissingCopiesWorker() {
  for (const id of yield* select(getMissingCopies)) {
    yield* call(interactionsEnd);
    yield* put(fetchArticle(id, NewsTab.AllNews, undefined, undefined, false, true, 'sync'));
    const end = yield* take(
      (action: { type: string }) =>
        (saveImagesSuccess.match(action) || fetchArticleFail.match(action)) &&
        action.payload.articleId === id,
    );
    // The next sync goes on.
    if (fetchArticleFail.match(end) && isNoConnection(end.payload.error)) return;
  }
}

export function* savedCopiesSaga() {
  yield* takeLeading(keepMissingCopies, keepMissingCopiesWorker);
}
