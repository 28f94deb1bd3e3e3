import { fork, join } from 'typed-redux-saga';

/**
 * Waits for one step of a loop that must go on. The step runs as a task of its own: when it fails,
 * the fault is reported and ends the step, but not the loop.
 */
export function* callApart<Args extends unknown[]>(
  step: (...args: Args) => Generator,
  ...args: Args
) {
  yield* join(yield* fork(step, ...args));
}
