import { createAction } from '@reduxjs/toolkit';

import type { SignedInApp } from './signedIn/signedInApp';

/** What lies behind the sign-in has come, and brings its slices and effects. Once in each run. */
export const featuresLoaded = createAction<SignedInApp['store']>('FEATURES_LOADED');
