import type { Store } from '@reduxjs/toolkit';
import { useEffect, useSyncExternalStore } from 'react';

import { useAppState } from '@/hooks/device/useAppState';
import { addReachabilityListener, forceNetworkCheck } from '@/platform/network/reachability';
import { setNetworkState } from '@/store/settings/slice';
import { isOfflineMode } from '@/store/user/selectors';

/** While the user works in offline mode, tells the store whether the connection is back. */
export function useTrackNetworkConnection(store: Store, isReady: boolean) {
  const { appState } = useAppState();
  const isOffline = useSyncExternalStore(store.subscribe, () => isOfflineMode(store.getState()));
  const isTracked = isReady && isOffline && appState === 'active';

  useEffect(() => {
    if (!isTracked) return;
    const stop = addReachabilityListener(({ isReachable }) => {
      store.dispatch(setNetworkState({ connected: isReachable }));
    });
    void forceNetworkCheck();
    return stop;
  }, [store, isTracked]);
}
