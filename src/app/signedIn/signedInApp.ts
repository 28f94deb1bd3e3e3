import { signedInNavigation } from '@/navigation/signedInNavigation';

import { featureReducers } from './featureReducers';
import { featureSagas, readySagas } from './featureSagas';
import { AboveOverlays, BelowOverlays } from './hosts';
import { removeUnusedFiles } from './removeUnusedFiles';

/**
 * Everything behind the sign-in. A browser gets it as a second script, so modules that are needed
 * before must not import it, or anything of a feature, except for types.
 */
export const signedInApp = {
  store: { reducers: featureReducers, sagas: featureSagas, readySagas, removeUnusedFiles },
  navigation: signedInNavigation,
  BelowOverlays,
  AboveOverlays,
};

export type SignedInApp = typeof signedInApp;
