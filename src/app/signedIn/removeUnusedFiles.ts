import { call, select } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { getImagePath, removeImageFile } from '@/features/article/images/imageFiles';
import {
  hasCachedInfographic,
  type ImagesRoot,
  type InfographicsRoot,
} from '@/features/article/images/selectors';
import { getCopyPath } from '@/features/bookmarks/reports/favorites/effects';
import {
  type FavoriteReportsRoot,
  getValuesFavoriteReports,
} from '@/features/bookmarks/reports/favorites/selectors';
import { interactionsEnd } from '@/platform/device/appLife';
import { removeOldFiles } from '@/services/files/files';
import { getAbandonedImageIds, type RehydrateAction } from '@/store/persistence/rehydrate';

type Root = ImagesRoot & InfographicsRoot & FavoriteReportsRoot;

/** The files that can be read without a connection. */
function listKeptPaths(state: Root): string[] {
  const pictures = Object.values(state.newsDetailsImages).flatMap((images) => Object.keys(images));
  const infographics = Object.keys(state.newsInfographicsDetails).filter((id) =>
    hasCachedInfographic(state, id),
  );
  return [
    ...[...pictures, ...infographics].map(getImagePath),
    ...getValuesFavoriteReports(state).map(getCopyPath),
  ];
}

/**
 * Deletes the pictures of articles that are no longer kept, and after a week whatever else was only
 * opened or shared: another app may still be reading it before.
 */
export function* removeUnusedFiles(restored: RehydrateAction) {
  for (const imageId of getAbandonedImageIds(restored)) void removeImageFile(imageId);
  yield* call(interactionsEnd);
  const kept = yield* select(listKeptPaths);
  yield* call(removeOldFiles, Date.now() - AppConstants.BOOKMARKS_LIFETIME, kept);
}
