import { call, select, takeEvery } from 'typed-redux-saga';

import { clearCacheFolder } from '@/platform/files/files';
import { getDataOwner } from '@/store/dataOwner';
import { queryClient } from '@/store/queryClient';
import { login } from '@/store/user/slice';

/** Clears what stands outside the store when somebody else signs in than the user before. */
export function* forgetUserSaga() {
  let owner = yield* select(getDataOwner);

  yield* takeEvery(login, function* () {
    const next = yield* select(getDataOwner);
    if (next === owner) return;
    owner = next;
    queryClient.clear();
    try {
      yield* call(clearCacheFolder);
    } catch (error) {
      console.warn('Files of the user before could not be deleted', error);
    }
  });
}
