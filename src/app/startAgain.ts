import { reloadAppAsync } from 'expo';
import type { Persistor } from 'redux-persist';

import { forgetStoredState } from '@/store/persistence/createPersistConfig';

/** Runs the app anew, as after its installation; `persistor` is that of the store, if one runs. */
export async function startAgain(persistor?: Persistor) {
  persistor?.pause();
  await persistor?.flush();
  await forgetStoredState();
  await reloadAppAsync();
}
