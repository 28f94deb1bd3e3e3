import type { Store } from '@reduxjs/toolkit';
import { useEffect } from 'react';

import { useAppState } from '@/hooks/device/useAppState';
import { appReady } from '@/store/appReady';
import { toggleAppState } from '@/store/settings/slice';

/**
 * Tells the store when the app is ready, and from then on when it goes to the background and comes
 * back.
 */
export function useAppStateReporter(store: Store, isReady: boolean) {
  const { appState, prevAppState } = useAppState();

  useEffect(() => {
    if (isReady) store.dispatch(toggleAppState({ appState, prevAppState }));
  }, [store, isReady, appState, prevAppState]);

  useEffect(() => {
    if (!isReady) return;
    // After the current work, so that listeners find the first screen drawn.
    const timer = setTimeout(() => store.dispatch(appReady()), 0);
    return () => clearTimeout(timer);
  }, [store, isReady]);
}
