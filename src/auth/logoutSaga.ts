import { call, put, select, takeLatest } from 'typed-redux-saga';

import { getSignInMark } from '@/store/signInMark';
import { deleteLMESessionFail, deleteLMESessionSuccess } from '@/store/user/lmeSessionActions';
import { getLMESessionID, getToken, isLMEUser } from '@/store/user/selectors';
import { logout, logoutStart } from '@/store/user/slice';

import { lmeSessionApi } from './lmeSessionApi';
import { signOutService } from './signOutService';

/**
 * Ends the user's session in the app and at all services. A user who has not chosen it, as another
 * device has taken the session, is told that it has ended.
 */
export function* logoutWorker({ payload }: ReturnType<typeof logoutStart>) {
  // Read before the logout clears them.
  const hasSingleSession = yield* select(isLMEUser);
  const token = yield* select(getToken);
  const id = yield* select(getLMESessionID);
  const signIn = getSignInMark();

  yield* call(signOutService.logout);
  // The session may have timed out first, and the next user may be signed in by now.
  if (!signIn.hasEnded) yield* put(logout({ isSessionExpire: !payload?.isChosen }));

  if (hasSingleSession && token && id) {
    try {
      yield* call(lmeSessionApi.deleteSession, { token: token.access_token, id });
      yield* put(deleteLMESessionSuccess());
    } catch {
      yield* put(deleteLMESessionFail());
    }
  }
}

export function* logoutSaga() {
  yield* takeLatest(logoutStart, logoutWorker);
}
