import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useAppState } from '@/hooks/useAppState';
import { subscribeReachability } from '@/platform/reachability';
import { setNetworkState } from '@/store/settings/slice';
import { isOfflineMode } from '@/store/user/selectors';

/** Keeps the store up to date on the connection, which only matters to a user who works offline. */
export function useTrackNetworkConnection(ready: boolean) {
  const dispatch = useDispatch();
  const { appState } = useAppState();
  const isOffline = useSelector(isOfflineMode);
  const isTracked = ready && isOffline && appState === 'active';

  useEffect(() => {
    if (!isTracked) return;
    return subscribeReachability(({ isReachable }) => {
      dispatch(setNetworkState({ connected: isReachable }));
    });
  }, [dispatch, isTracked]);
}
