import { call, cancelled, put, takeEvery } from 'typed-redux-saga';

import { withNotice } from '@/services/http/withNotice';

import { getPictureIds } from './getImageIds';
import { loadImageFile } from './imageFiles';
import { saveImages, saveImagesFail, saveImagesSuccess, type SavedImages } from './imageSlices';

export const toSavedImages = (imageIds: readonly string[]): SavedImages =>
  Object.fromEntries(imageIds.map((imageId) => [imageId, true]));

export function* fetchImagesWorker({ payload }: ReturnType<typeof saveImages>) {
  const { articleId, articleResponse } = payload;
  const controller = new AbortController();
  try {
    const imageIds = getPictureIds(articleResponse);
    const loads = imageIds.map((imageId) => loadImageFile(imageId, controller.signal));
    const outcomes = yield* call(() => Promise.allSettled(loads));
    const kept = imageIds.filter((_id, index) => outcomes[index]?.status === 'fulfilled');
    yield* put(saveImagesSuccess(articleId, toSavedImages(kept)));
    const failed = outcomes.find((outcome) => outcome.status === 'rejected');
    // The article is saved even if a picture is not, so this shows no notice.
    if (failed) yield* put(saveImagesFail(articleId, withNotice(failed.reason, false)));
  } finally {
    if (yield* cancelled()) controller.abort();
  }
}

export function* newsImagesSaga() {
  yield* takeEvery(saveImages, fetchImagesWorker);
}
