import type { Middleware } from '@reduxjs/toolkit';

import { NetworkError } from '@/auth/authErrors';
import { login } from '@/store/user/slice';

/**
 * A sign-in waits for the features, whose effects must hear of it. Where they cannot be had it
 * fails as any sign-in without a connection does, and the next one tries again.
 */
export const createAwaitFeaturesMiddleware =
  (loadFeatures: () => Promise<void>): Middleware =>
  () =>
  (next) =>
  (action) => {
    if (!login.match(action)) return next(action);
    return loadFeatures().then(
      () => next(action),
      (cause: unknown) => Promise.reject(new NetworkError('The app is not complete', { cause })),
    );
  };
