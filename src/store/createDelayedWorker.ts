import { call } from 'typed-redux-saga';

/**
 * Runs `worker` only when more than `delay` milliseconds have passed since the start of its last
 * completed run. A run that fails or is cancelled does not count.
 */
export function createDelayedWorker<Args extends unknown[]>({
  worker,
  delay,
}: {
  worker: (...args: Args) => Generator;
  delay: number;
}) {
  let lastRun = -1;

  return function* delayedWorker(...args: Args) {
    const now = Date.now();
    if (now - lastRun <= delay) return;
    yield* call(worker, ...args);
    lastRun = now;
  };
}
