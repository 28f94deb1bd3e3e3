import type { Store } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import type { Persistor } from 'redux-persist';

import { useTrackSessionTime } from '@/auth/useTrackSessionTime';
import { useLangSwitcher } from '@/hooks/useLangSwitcher';
import { hideSplashScreen } from '@/platform/drawing/splashScreen';
import { watch } from '@/services/watch/watch';

import { App } from './App';
import type { Loader } from './createLoader';
import type { SignedInApp } from './signedIn/signedInApp';
import { useAppStateReporter } from './startUp/useAppStateReporter';
import { useConfigPreload } from './startUp/useConfigPreload';
import { useOrientationPolicy } from './startUp/useOrientationPolicy';
import { usePersistGate } from './startUp/usePersistGate';
import { useRootViewColor } from './startUp/useRootViewColor';
import { useSignedInLoad } from './startUp/useSignedInLoad';
import { useTextGate } from './startUp/useTextGate';
import { useTrackAnalytics } from './usageTracking/useTrackAnalytics';
import { useTrackNetworkConnection } from './usageTracking/useTrackNetworkConnection';

type AppShellProps = { store: Store; persistor: Persistor; signedIn: Loader<SignedInApp> };

/** Shows the app once its state is restored, its configuration loaded and the session checked. */
export function AppShell({ store, persistor, signedIn }: AppShellProps) {
  const isRestored = usePersistGate(persistor);
  const isConfigured = useConfigPreload(isRestored);
  const isSessionChecked = useTrackSessionTime(isRestored && isConfigured);
  const isTextLoaded = useTextGate(isRestored);
  const isReady = isRestored && isConfigured && isSessionChecked && isTextLoaded;

  useSignedInLoad(store, signedIn, isSessionChecked);
  useTrackAnalytics();
  useTrackNetworkConnection(store, isReady);
  useAppStateReporter(store, isReady);
  useRootViewColor(isReady);
  useOrientationPolicy();
  const { isSwitchingLang } = useLangSwitcher();

  useEffect(() => {
    if (isReady) void hideSplashScreen();
  }, [isReady]);

  // After every render, and so each time the app comes back: it may have been opened from the
  // watch.
  useEffect(() => {
    if (isReady) watch.checkOpenOnPhoneLink();
  });

  return isReady && !isSwitchingLang ? <App signedIn={signedIn} store={store} /> : null;
}
