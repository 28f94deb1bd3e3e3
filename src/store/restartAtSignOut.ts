import { cancel, fork, take } from 'typed-redux-saga';

import { logout } from './user/slice';

/** Runs effects anew after each sign-out: what they still wait for is not for the next user. */
export const restartAtSignOut = (effects: () => Generator) =>
  function* restarted() {
    while (true) {
      const task = yield* fork(effects);
      yield* take(logout);
      yield* cancel(task);
    }
  };
