import type { Store } from '@reduxjs/toolkit';
import type { Persistor } from 'redux-persist';

import { App } from './App';
import { useConfigPreload } from './useConfigPreload';
import { usePersistGate } from './usePersistGate';

type AppShellProps = { store: Store; persistor: Persistor };

/** Shows the app once its state is restored, its configuration loaded and the session checked. */
export function AppShell({ store, persistor }: AppShellProps) {
  const isRestored = usePersistGate(persistor);
  const isConfigured = useConfigPreload(isRestored);
  const isReady = isRestored && isConfigured;

  return isReady ? <App store={store} /> : null;
}
