import { createAction } from '@reduxjs/toolkit';
import { call, put, takeLatest } from 'typed-redux-saga';

import { MAIN_ROUTES } from '@/hub/names';
import { untilScreen } from '@/hub/untilScreen';
import { withExpiryNotice } from '@/services/http/withNotice';
import { logout } from '@/store/user/slice';

const sessionExpiredFail = createAction('user/session-expired-fail', () => ({
  payload: null,
  error: withExpiryNotice(new Error('The session has expired')),
}));

/**
 * Explains why the login screen is shown: after a time-out, at a start, after offline mode, or when
 * a load finds the session expired. The load cannot do it itself: the sign-out stops it, and the
 * change of screens removes its notice.
 */
export function* expiredSessionSaga() {
  yield* takeLatest(logout, function* ({ payload }) {
    if (!payload?.isSessionExpire) return;
    yield* call(untilScreen, MAIN_ROUTES.Login);
    yield* put(sessionExpiredFail());
  });
}
