import type { Middleware } from '@reduxjs/toolkit';

import { configService } from '@/config/configService';
import { getCulture } from '@/store/user/regionalSettings';
import type { UserRoot } from '@/store/user/selectors';
import { changeRegionalSettings, login, logoutStart } from '@/store/user/slice';

/**
 * Holds a sign-in back until the feature flags of the new user are loaded, so dispatching `login`
 * returns a promise. If the flags cannot be loaded, the sign-in goes on.
 */
export const featureFlagUserMiddleware: Middleware<object, UserRoot> =
  ({ getState }) =>
  (next) =>
  (action) => {
    const { featureFlags } = configService;
    if (login.match(action)) {
      return featureFlags
        .setUser(action.payload.user, getCulture(action.payload.user.culture))
        .catch(() => {})
        .then(() => next(action));
    }
    if (changeRegionalSettings.match(action)) {
      const { user } = getState();
      const culture = getCulture(action.payload.culture);
      if (culture !== getCulture(user.culture)) featureFlags.setUser(user, culture).catch(() => {});
    }
    if (logoutStart.match(action)) featureFlags.setUser().catch(() => {});
    return next(action);
  };
