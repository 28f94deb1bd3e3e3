import { createAction } from '@reduxjs/toolkit';
import { call, put, select, take, takeEvery, takeLeading } from 'typed-redux-saga';

import { NewsTab } from '@/constants/contentEnums';
import { saveImagesSuccess } from '@/features/article/images/imageSlices';
import {
  fetchArticle,
  fetchArticleFail,
  fetchArticleSuccess,
} from '@/features/article/newsDetails';
import { interactionsEnd } from '@/platform/device/appLife';
import { openListed } from '@/records/articles/listedArticles';
import { isNoConnection } from '@/services/http/callEnd';
import { untilNextTry } from '@/services/untilNextTry';
import { isOfflineMode } from '@/store/user/selectors';

import { getMissingCopies, getNewestSaved, getOutdatedCopies } from './selectors';
import { outdateCopies, reserveCopies, type SavingPlace } from './slice';

/** Asks for the copies that are missing, wherever the articles were saved. */
export const keepMissingCopies = createAction('bookmarks/keep-missing-copies');

/** Loads an article that the user saves with its pictures, so that it can be read offline. */
export const keepCopy = (articleId: string, { location, locationName }: SavingPlace = {}) =>
  put(fetchArticle(articleId, NewsTab.AllNews, location, locationName, false, true, 'download'));

const isCut = (action: { type: string }) =>
  fetchArticleFail.match(action) && isNoConnection(action.payload.error);

/** One after the other, to leave the connection to what the reader asks for. */
function* keepMissingCopiesWorker() {
  const asked = new Set<string>();
  let tries = 0;
  while (!(yield* select(isOfflineMode))) {
    const id = (yield* select(getMissingCopies)).find((missing) => !asked.has(missing));
    if (!id) return;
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
      asked.add(id);
    }
  }
}

/** A list brings the corrected headline of a saved article; its text must not stay the old one. */
function* followCorrections() {
  // The service may go on sending an article that is older than its headline.
  const followed = new Map<string, string | undefined>();
  yield* takeEvery(openListed(), function* (items) {
    const outdated = (yield* select(getOutdatedCopies(items))).filter(
      ({ Id, UpdatedDate }) => followed.get(Id) !== UpdatedDate,
    );
    if (outdated.length === 0) return;
    for (const { Id, UpdatedDate } of outdated) followed.set(Id, UpdatedDate);
    yield* put(outdateCopies(outdated.map(({ Id }) => Id)));
    yield* put(keepMissingCopies());
  });
}

/** Each article that is read takes the place of an older one on the device. */
function* reservePlaces() {
  let reserved: readonly string[] = [];
  yield* takeEvery(fetchArticleSuccess, function* () {
    const saved = yield* select(getNewestSaved);
    if (saved === reserved) return;
    reserved = saved;
    yield* put(reserveCopies(saved));
  });
}

export function* savedCopiesSaga() {
  yield* reservePlaces();
  yield* takeLeading([keepMissingCopies, isCut], keepMissingCopiesWorker);
  yield* followCorrections();
}
