import { fork, join } from 'typed-redux-saga';

/**
 * Waits for one step of a loop that must go on. The step runs as a task of its own, so a fault in it
 * is reported and ends it alone, as that of any worker does.
 */
export function* callApart<Args extends unknown[]>(
  step: (...args: Args) => Generator,
  ...args: Args
) {
  yield* join(yield* fork(step, ...args));
}
