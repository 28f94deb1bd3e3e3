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
 * All that lies behind the sign-in. A browser gets it as a second script, so nothing that is needed
 * before may import it, or anything of a feature, other than as a type.
 */
export const signedInApp = {
  store: { reducers: featureReducers, sagas: featureSagas, readySagas, removeAbandonedFiles },
  navigation: signedInNavigation,
  BelowOverlays,
  AboveOverlays,
};

export type SignedInApp = typeof signedInApp;
