import { all, call, cancelled, put, takeEvery } from 'typed-redux-saga';

import { getImageIds } from './getImageIds';
import { loadImageFile } from './imageFiles';
import { saveImages, saveImagesFail, saveImagesSuccess, type SavedImages } from './imageSlices';

export const toSavedImages = (imageIds: readonly string[]): SavedImages =>
  Object.fromEntries(imageIds.map((imageId) => [imageId, true]));

export function* fetchImagesWorker({ payload }: ReturnType<typeof saveImages>) {
  const controller = new AbortController();
  try {
    const imageIds = getImageIds(payload.articleResponse.Body ?? '');
    yield* all(imageIds.map((imageId) => call(loadImageFile, imageId, controller.signal)));
    yield* put(saveImagesSuccess(payload.articleId, toSavedImages(imageIds)));
  } catch (error) {
    yield* put(saveImagesFail(error));
  } finally {
    if (yield* cancelled()) controller.abort();
  }
}

export function* newsImagesSaga() {
  yield* takeEvery(saveImages, fetchImagesWorker);
}
