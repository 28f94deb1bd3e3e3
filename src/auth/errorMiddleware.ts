import { isAction, type Middleware, type MiddlewareAPI } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { forceNetworkCheck } from '@/platform/network/reachability';
import { analytics } from '@/services/analytics/analytics';
import { isDisconnected, isNotFound } from '@/services/http/callEnd';
import type { RequestMetadata } from '@/services/http/requestMetadata';
import { getSaveNotice } from '@/services/http/withNotice';
import { isOfflineMode } from '@/store/user/selectors';
import { findConnection, leaveOfflineDialog, switchToOffline } from '@/store/user/slice';

type Failure = {
  name?: string;
  message?: string;
  config?: { method?: string; metadata?: RequestMetadata };
};

type FailAction = { type: string; error?: unknown; payload?: { error?: unknown } | null };

const NOTICE_DELAY_MS = 10;
const PENDING_MS = 500;

/** Some failures only have an action type, with an empty error. */
function getFailure({ error, payload }: FailAction): Failure {
  const failure = error || payload?.error || payload;
  return typeof failure === 'object' && failure !== null ? failure : {};
}

/** The text of the notice, or undefined if the failure is silent. */
function getNotice(failure: Failure, store: MiddlewareAPI) {
  const { method = '', metadata: { errorNotification } = {} } = failure.config ?? {};
  if (typeof errorNotification === 'boolean') return null;
  if (typeof errorNotification === 'function') return errorNotification(store) ?? null;
  if (errorNotification) return errorNotification;
  // Most calls with POST only read.
  if (/^(put|patch|delete)$/i.test(method)) return getSaveNotice();
  if (isNotFound(failure)) return { title: '', message: t('common.error.noContentAvailable') };
  return { title: t('common.error.apiErrorTitle'), message: t('common.error.apiErrorMessage') };
}

function showOfflineDialog(store: MiddlewareAPI) {
  // The dialog has closed itself when it calls these.
  const handleOfflinePress = () => {
    store.dispatch(switchToOffline());
    void analytics.logEvent('offline_app', { event: 'offline_app', device_status: 'offline' });
  };

  const handleRefreshPress = async (setPending: (isPending: boolean) => void) => {
    setPending(true);
    const isConnected = await forceNetworkCheck().catch(() => false);
    if (isConnected) {
      setPending(false);
      Observable.notify('connection-found');
      store.dispatch(findConnection());
      return;
    }
    setTimeout(() => setPending(false), PENDING_MS);
    showOfflineDialog(store);
  };

  NavigationService.getTopOverlayManager()?.show({
    id: Overlays.OfflineDialog,
    params: {
      onOfflinePress: handleOfflinePress,
      onRefreshPress: handleRefreshPress,
      onLeave: () => store.dispatch(leaveOfflineDialog()),
    },
  });
}

function reportFailure(failure: Failure, store: MiddlewareAPI) {
  const isSilent =
    failure.name === AppConstants.OFFLINE_MODE_ERROR ||
    failure.message === AppConstants.ERROR_CANCEL_LOAD;
  if (isSilent) return;

  const notice = getNotice(failure, store);
  if (!notice) return;

  if (isDisconnected(failure)) {
    // A user who works offline has seen the dialog already, but earlier loads may still fail.
    if (!isOfflineMode(store.getState())) showOfflineDialog(store);
    return;
  }

  const manager = NavigationService.getNotificationManager();
  setTimeout(
    () =>
      manager?.show({
        error: failure,
        title: notice.title || undefined,
        message: notice.message ?? '',
        actions: [{ title: t('common.ok'), onPress: () => manager.hide() }],
      }),
    NOTICE_DELAY_MS,
  );
}

/**
 * Shows a notice for every failed request of the app, recognised by "-fail" in the action's type.
 */
export const errorMiddleware: Middleware = (store) => (next) => (action) => {
  if (isAction(action) && action.type.includes('-fail')) {
    const error = getFailure(action);
    Observable.notify('load-failed', { type: action.type, error });
    reportFailure(error, store);
  }
  return next(action);
};
