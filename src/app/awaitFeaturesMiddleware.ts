import type { Middleware } from '@reduxjs/toolkit';

import { NetworkError } from '@/auth/authErrors';
import { login } from '@/store/user/slice';

/**
 * Holds a sign-in back until the features are loaded, because their effects have to handle it. If
 * they cannot be loaded, the sign-in fails as without a connection, and the next one tries again.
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
