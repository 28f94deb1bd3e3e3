import { eventChannel } from 'redux-saga';
import { delay, race, take } from 'typed-redux-saga';

import { onNetworkReturn } from './onNetworkReturn';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

const openReturns = () => eventChannel<true>((tell) => onNetworkReturn(() => tell(true)));

/**
 * Waits until a call that found no connection is worth another attempt: when the device has a
 * network again, or after a pause that grows with each attempt, since a network may lead nowhere.
 * Takes the number of attempts since the network last came back, and returns the next one.
 */
export function* untilNextTry(tries: number) {
  const returns = openReturns();
  try {
    const pause = Math.min(FIRST_PAUSE * 2 ** tries, LONGEST_PAUSE);
    const { hasReturned } = yield* race({ hasReturned: take(returns), end: delay(pause) });
    return hasReturned ? 0 : tries + 1;
  } finally {
    returns.close();
  }
}
