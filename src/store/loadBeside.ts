import { call, spawn } from 'typed-redux-saga';

import { getSignInMark } from './signInMark';

/**
 * Loads what a list also has, such as the choices of its filter. The list does not wait for it, and
 * only goes without if it fails.
 */
export function* loadBeside<Loaded>(
  load: () => Promise<Loaded>,
  receive: (loaded: Loaded) => Generator,
) {
  const answer = getSignInMark()
    .guard(load)
    .catch(() => undefined);
  // Not a part of the caller, which the next page would have to wait for or to cancel.
  yield* spawn(function* () {
    const loaded = yield* call(() => answer);
    if (loaded !== undefined) yield* receive(loaded);
  });
}
