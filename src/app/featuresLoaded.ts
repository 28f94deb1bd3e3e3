import { createAction } from '@reduxjs/toolkit';

import type { SignedInApp } from './signedIn/signedInApp';

/**
 * The part of the app behind the sign-in has been loaded, with its slices and effects. Dispatched
 * once in each run.
 */
export const featuresLoaded = createAction<SignedInApp['store']>('FEATURES_LOADED');
