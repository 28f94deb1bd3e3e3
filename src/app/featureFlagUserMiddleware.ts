import type { Middleware } from '@reduxjs/toolkit';

import { configService } from '@/config/configService';
import { login, logoutStart } from '@/store/user/slice';

/**
 * A sign-in goes on only once the feature flags are those of the new user, so dispatching `login`
 * gives a promise. Flags that cannot be had do not stop anybody.
 */
export const featureFlagUserMiddleware: Middleware = () => (next) => (action) => {
  const { featureFlags } = configService;
  if (login.match(action)) {
    return featureFlags
      .setUser(action.payload.user)
      .catch(() => {})
      .then(() => next(action));
  }
  if (logoutStart.match(action)) featureFlags.setUser().catch(() => {});
  return next(action);
};
