import { call, select, takeEvery } from 'typed-redux-saga';

import { clearCacheFolder } from '@/platform/files/files';
import { claimStorage } from '@/platform/storage/storageClaim';
import { getDataOwner } from '@/store/dataOwner';
import { queryClient } from '@/store/queryClient';
import { login } from '@/store/user/slice';

/**
 * At a sign-in, claims the storage for the user. If it is another user than before, also clears the
 * data outside the store.
 */
export function* forgetUserSaga() {
  let owner = yield* select(getDataOwner);

  yield* takeEvery(login, function* () {
    const next = yield* select(getDataOwner);
    const isAnother = next === null || next !== owner;
    owner = next;
    if (isAnother) queryClient.clear();
    try {
      claimStorage(next);
      if (isAnother) yield* call(clearCacheFolder);
    } catch (error) {
      console.warn('What the user before has left could not be cleared', error);
    }
  });
}
