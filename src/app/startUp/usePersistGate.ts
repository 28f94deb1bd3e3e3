import { useSyncExternalStore } from 'react';
import type { Persistor } from 'redux-persist';

/** True from the moment the stored state is back. */
export const usePersistGate = (persistor: Persistor) =>
  useSyncExternalStore(persistor.subscribe, () => persistor.getState().bootstrapped);
