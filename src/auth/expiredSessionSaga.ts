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
 * Explains why the login screen is shown. The load that found the session expired cannot do it: the
 * sign-out stops it, and the change of screens removes its notice.
 */
export function* expiredSessionSaga() {
  yield* takeLatest(refreshTokenFailed, function* ({ payload: error }) {
    yield* call(untilScreen, MAIN_ROUTES.Login);
    yield* put(sessionExpiredFail(error));
  });
}
