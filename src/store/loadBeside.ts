import { call, delay, race, spawn } from 'typed-redux-saga';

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

/** The longest time that a list waits for choices of its filter, and these for the list. */
export const LONGEST_WAIT = 1000;

/** Loads choices that the search of a list names. If they are late or fail, it does without. */
export function* loadInTime<Loaded>(load: () => Promise<Loaded>) {
  const { loaded } = yield* race({
    loaded: call(() => load().catch(() => undefined)),
    isLate: delay(LONGEST_WAIT),
  });
  return loaded;
}
