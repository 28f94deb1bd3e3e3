import type { Store } from '@reduxjs/toolkit';
import { useEffect, useSyncExternalStore } from 'react';

import { isLoggedIn } from '@/store/user/selectors';

import type { Loader } from '../createLoader';

const RETRY_DELAY = 5000;

/**
 * Loads the part behind the sign-in as soon as somebody is signed in, and retries until that
 * succeeds. For everybody else, the sign-in form starts the load.
 */
export function useSignedInLoad(store: Store, loader: Loader<unknown>, isSessionChecked: boolean) {
  const isSignedIn = useSyncExternalStore(store.subscribe, () => isLoggedIn(store.getState()));
  const state = useSyncExternalStore(loader.subscribe, loader.getState);

  useEffect(() => {
    if (isSessionChecked && isSignedIn) loader.request();
  }, [loader, isSessionChecked, isSignedIn]);

  useEffect(() => {
    if (!state.hasFailed || state.isLoading) return;
    const timer = setTimeout(loader.request, RETRY_DELAY);
    return () => clearTimeout(timer);
  }, [loader, state]);
}
