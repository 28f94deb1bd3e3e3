import type { Store } from '@reduxjs/toolkit';
import { useEffect, useSyncExternalStore } from 'react';

import { isLoggedIn } from '@/store/user/selectors';

import type { Loader } from '../createLoader';

const RETRY_DELAY = 5000;

/**
 * Loads what lies behind the sign-in as soon as somebody is signed in, and does not give up. For
 * anybody else the form comes first, and asks for it then.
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
