import { REHYDRATE } from 'redux-persist';
import { fork, join, spawn, take } from 'typed-redux-saga';

import { expiredSessionSaga } from '@/auth/expiredSessionSaga';
import { lmeSessionSaga } from '@/auth/lmeSessionSaga';
import { logoutSaga } from '@/auth/logoutSaga';
import { menuSaga } from '@/services/menu/effects';
import { appReady } from '@/store/appReady';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { restartAtSignOut } from '@/store/restartAtSignOut';

import { featuresLoaded } from './featuresLoaded';
import { forgetUserSaga } from './forgetUserSaga';

/**
 * The effects that run from the moment the stored state is restored. Those of features are in
 * `featureSagas`.
 */
const coreSagas = [
  forgetUserSaga,
  restartAtSignOut(lmeSessionSaga),
  restartAtSignOut(menuSaga),
  logoutSaga,
  expiredSessionSaga,
];

/** Each runs on its own, so that a failure only ends that one. */
function* startAll(sagas: readonly (() => Generator)[]) {
  for (const saga of sagas) yield* spawn(saga);
}

export function* rootSaga() {
  const restored = yield* take<RehydrateAction>(REHYDRATE);
  yield* startAll(coreSagas);
  // The first screen may be drawn before the features are loaded, or after.
  const firstScreen = yield* fork(function* () {
    yield* take(appReady);
  });

  const { payload: features } = yield* take(featuresLoaded);
  yield* startAll(features.sagas);
  yield* spawn(features.removeUnusedFiles, restored);

  yield* join(firstScreen);
  yield* startAll(features.readySagas);
}
