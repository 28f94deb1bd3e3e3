import { createAction } from '@reduxjs/toolkit';
import { call, put, takeLatest } from 'typed-redux-saga';

import { MAIN_ROUTES } from '@/hub/names';
import { untilScreen } from '@/hub/untilScreen';
import { refreshTokenFailed } from '@/store/user/slice';

const sessionExpiredFail = createAction('user/session-expired-fail', (error: unknown) => ({
  payload: null,
  error,
}));

/**
 * Tells why the login screen is there. The load that met the end of the session cannot: sign-out
 * stops it, and the change of screens takes away whatever notice is shown by then.
 */
export function* expiredSessionSaga() {
  yield* takeLatest(refreshTokenFailed, function* ({ payload: error }) {
    yield* call(untilScreen, MAIN_ROUTES.Login);
    yield* put(sessionExpiredFail(error));
  });
}
