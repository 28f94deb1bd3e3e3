import { cancel, fork, take } from 'typed-redux-saga';

import { logout } from './user/slice';

/**
 * Restarts effects after each sign-out, so that nothing they still wait for reaches the next user.
 */
export const restartAtSignOut = (effects: () => Generator) =>
  function* restarted() {
    while (true) {
      const task = yield* fork(effects);
      yield* take(logout);
      yield* cancel(task);
    }
  };
