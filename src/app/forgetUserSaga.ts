import { call, select, takeEvery } from 'typed-redux-saga';

import { clearCacheFolder } from '@/platform/files/files';
import { claimStorage } from '@/platform/storage/storageClaim';
import { getDataOwner } from '@/store/dataOwner';
import { queryClient } from '@/store/queryClient';
import { login } from '@/store/user/slice';

/**
 * Takes the storage for who signs in, and clears what stands outside the store when that is
 * somebody else than the user before.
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
