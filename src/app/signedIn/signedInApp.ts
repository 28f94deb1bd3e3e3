import { removeImageFile } from '@/features/article/images/imageFiles';
import { signedInNavigation } from '@/navigation/signedInNavigation';
import { getAbandonedImageIds, type RehydrateAction } from '@/store/persistence/rehydrate';

import { featureReducers } from './featureReducers';
import { featureSagas, readySagas } from './featureSagas';
import { AboveOverlays, BelowOverlays } from './hosts';

function removeAbandonedFiles(restored: RehydrateAction) {
  for (const imageId of getAbandonedImageIds(restored)) void removeImageFile(imageId);
}

/**
 * Everything behind the sign-in. A browser gets it as a second script, so modules that are needed
 * before must not import it, or anything of a feature, except for types.
 */
export const signedInApp = {
  store: { reducers: featureReducers, sagas: featureSagas, readySagas, removeAbandonedFiles },
  navigation: signedInNavigation,
  BelowOverlays,
  AboveOverlays,
};

export type SignedInApp = typeof signedInApp;
