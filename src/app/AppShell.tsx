import type { Store } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import type { Persistor } from 'redux-persist';

import { useTrackSessionTime } from '@/auth/useTrackSessionTime';
import { useLangSwitcher } from '@/hooks/useLangSwitcher';
import { hideSplashScreen } from '@/platform/splashScreen';

import { App } from './App';
import { useAppStateReporter } from './useAppStateReporter';
import { useConfigPreload } from './useConfigPreload';
import { usePersistGate } from './usePersistGate';

type AppShellProps = { store: Store; persistor: Persistor };

/** Shows the app once its state is restored, its configuration loaded and the session checked. */
export function AppShell({ store, persistor }: AppShellProps) {
  const isRestored = usePersistGate(persistor);
  const isConfigured = useConfigPreload(isRestored);
  const isSessionChecked = useTrackSessionTime(isRestored && isConfigured);
  const isReady = isRestored && isConfigured && isSessionChecked;
  useAppStateReporter(store, isReady);
  const { isSwitchingLang } = useLangSwitcher();

  useEffect(() => {
    if (isReady) void hideSplashScreen();
  }, [isReady]);

  return isReady && !isSwitchingLang ? <App store={store} /> : null;
}
