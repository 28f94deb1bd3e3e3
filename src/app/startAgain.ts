import { reloadAppAsync } from 'expo';
import type { Persistor } from 'redux-persist';

import { forgetStoredState } from '@/store/persistence/createPersistConfig';

/**
 * Restarts the app as after its installation; `persistor` is that of the store, if there is one.
 */
export async function startAgain(persistor?: Persistor) {
  persistor?.pause();
  await persistor?.flush();
  await forgetStoredState();
  await reloadAppAsync();
}
