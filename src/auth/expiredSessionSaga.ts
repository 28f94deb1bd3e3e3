import { call, put, takeLatest } from 'typed-redux-saga';

import { eventBus } from '@/hub/eventBus';
import { MAIN_ROUTES } from '@/hub/names';
import { refreshTokenFailed } from '@/store/user/slice';

const untilLoginScreen = () =>
  new Promise<void>((resolve) => {
    const unsubscribe = eventBus.subscribeNavStateChange(({ nextRoute }) => {
      if (nextRoute?.name !== MAIN_ROUTES.Login) return;
      unsubscribe();
      resolve();
    });
  });

/**
 * Tells why the login screen is there. The load that met the end of the session cannot: sign-out
 * stops it, and the change of screens takes away whatever notice is shown by then.
 */
export function* expiredSessionSaga() {
  yield* takeLatest(refreshTokenFailed, function* ({ payload: error }) {
    yield* call(untilLoginScreen);
    yield* put({ type: 'user/session-expired-fail', error });
  });
}
