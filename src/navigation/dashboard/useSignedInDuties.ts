import { isCancel } from 'axios';
import { useEffect, useRef } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { useLMESession } from '@/auth/useLMESession';
import { useLoadUserProfile } from '@/features/profile/useLoadUserProfile';
import { fetchWrittenContentItems } from '@/features/search/actions';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { eventBus } from '@/hub/eventBus';
import { DASHBOARD_TABS } from '@/hub/names';
import { Observable } from '@/hub/Observable';
import { onNetworkReturn } from '@/services/onNetworkReturn';
import {
  getMenuItems,
  lacksFeatureLevelItems,
  lacksMenuItems,
  type MenuRoot,
} from '@/store/menu/selectors';
import { fetchFeatureLevelEntitlement, fetchMenu, updateOutageConfig } from '@/store/menu/slice';
import { getSignInMark } from '@/store/signInMark';
import { getLMESessionID, getToken } from '@/store/user/selectors';
import { findConnection, logoutStart } from '@/store/user/slice';

import { outageDashboardService } from './outageDashboardService';

/** Whether a realtime item ends this session. */
const endsSession = (item: unknown, sessionId: string | null | undefined) => {
  if (typeof item !== 'object' || item === null || !('action' in item) || !('ids' in item)) {
    return false;
  }
  return item.action === 'Logout User' && Array.isArray(item.ids) && item.ids.includes(sessionId);
};

/** Signs the user out here when they sign in elsewhere and may use one device at a time only. */
function useRemoteSignOut() {
  const dispatch = useDispatch();
  const sessionId = useSelector(getLMESessionID);

  useEffect(
    () =>
      eventBus.addItemListener((item) => {
        if (sessionId && endsSession(item, sessionId)) dispatch(logoutStart());
      }),
    [dispatch, sessionId],
  );
}

/**
 * Finds out once on which page the user may see refinery outages; after a failure, again with the
 * next token.
 */
function useOutageAuthorization(isFree: boolean) {
  const dispatch = useDispatch();
  const accessToken = useSelector(getToken)?.access_token;
  const isStarted = useRef(false);

  useEffect(() => {
    if (!isFree || isStarted.current) return;
    isStarted.current = true;
    getSignInMark()
      .guard(() => outageDashboardService.authorizedUrl(accessToken))
      .then(
        (config) => {
          if (config) dispatch(updateOutageConfig(config));
        },
        (error) => {
          isStarted.current = false;
          if (isCancel(error)) return;
          console.error('Error fetching outage URL:', error.message, error.response?.status);
        },
      );
  }, [isFree, accessToken, dispatch]);
}

/**
 * Everything that the app does for the signed-in user while the dashboard is mounted. All but the
 * session waits until `isFree`, because the first screen does not need it.
 */
export function useSignedInDuties(isFree: boolean) {
  const dispatch = useDispatch();
  const loadUserProfile = useLoadUserProfile();
  useLMESession();
  useRemoteSignOut();
  useOutageAuthorization(isFree);

  useEffect(() => {
    if (!isFree) return undefined;
    loadUserProfile();
    dispatch(fetchFeatureLevelEntitlement());
    return onNetworkReturn(() => {
      Observable.notify('connection-found');
      dispatch(findConnection());
    });
  }, [isFree, dispatch, loadUserProfile]);
}

/**
 * Returns a function that loads the data of a tab each time it comes to the front, and what is missing
 * of its menu.
 */
export function useTabLoads() {
  const { dispatch, getState } = useStore<MenuRoot>();

  return (tab: string) => {
    if (tab === DASHBOARD_TABS.Watchlist) dispatch(fetchWatchlists({ silent: true }));
    if (tab === DASHBOARD_TABS.Search) {
      dispatch(fetchWrittenContentItems());
      if (lacksFeatureLevelItems(getState())) dispatch(fetchFeatureLevelEntitlement());
    }
    const isMenuMissing = lacksMenuItems(getState()) || getMenuItems(getState()).length === 0;
    if (tab === DASHBOARD_TABS.Menu && isMenuMissing) dispatch(fetchMenu({ silent: true }));
  };
}
