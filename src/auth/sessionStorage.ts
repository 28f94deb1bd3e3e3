import { configService } from '@/config/configService';
import { getStore } from '@/hub/appStore';
import { isLoggedIn } from '@/store/user/selectors';
import { logout } from '@/store/user/slice';

const NO_ACTIVITY = -1;

/** Stores when the user was last active, and so knows whether the session has expired. */
export function createSessionStorage(lastActivity = NO_ACTIVITY) {
  let lastActivityTimestamp = lastActivity;

  const isTracked = () => configService.envParams.isSessionTrackEnabled();
  // The debug menu can set another time-out while the app runs.
  const getTimeout = () =>
    configService.getCustomValue('session-timeout-msec', configService.getSessionTimeoutMs());

  return {
    getIsLoggedIn: () => isLoggedIn(getStore().getState()),

    saveLastActivityTimestamp() {
      lastActivityTimestamp = Date.now();
    },

    isExpired(): boolean {
      if (!isTracked() || !this.getIsLoggedIn()) return false;
      if (lastActivityTimestamp === NO_ACTIVITY) return true;
      return Date.now() - lastActivityTimestamp > getTimeout();
    },

    clearSession() {
      if (isTracked()) getStore().dispatch(logout({ isSessionExpire: true }));
    },
  };
}

/**
 * The session of this run of the app: it begins without activity, so a restored user signs in anew.
 */
export const sessionStorage = createSessionStorage();
