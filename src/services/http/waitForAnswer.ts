import type { AxiosRequestConfig } from 'axios';

import { onReaderReturn } from '@/services/onReaderReturn';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The shortest silence after which a read is sent once more; 20 seconds unless given. */
    patience?: number;
  }
}

/** The configuration of a small list without which the cards of a workspace stay empty. */
export const forCards = { patience: 10_000 };

/**
 * More calls make a slow service slower. So the second one comes late, and from each device at
 * another moment.
 */
const getPatience = ({ patience = 20_000 }: AxiosRequestConfig) => patience * (1 + Math.random());

/** A reader who has come back begins no other call, but waits for the one that is on its way. */
const PATIENCE_OF_RETURN = 8000;
const PAUSE = 1000;

/** The calls are numbered: the newest, and the newest that has an answer or has ended. */
let newest = 0;
let newestOver = 0;

/**
 * Waits for the answer to a read, and calls `sendAgain` once it has been silent for too long. If its
 * reader has come back meanwhile, that happens sooner, too: a line that is still silent then loses
 * also this call.
 */
export function waitForAnswer(config: AxiosRequestConfig, sendAgain: (isLast: boolean) => void) {
  const own = (newest += 1);
  const begin = Date.now();
  const deadline = begin + getPatience(config);
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasReturned = false;

  function check() {
    clearTimeout(timer);
    const now = Date.now();
    const isLate = now >= deadline;
    // While those that were sent later wait, too, the service is slow, and this one is not lost.
    const seemsLost = newestOver > own || newest === own;
    const isMissed = hasReturned && seemsLost && now >= begin + PATIENCE_OF_RETURN;
    if (isMissed || isLate) {
      ignoreReturns();
      hasReturned = false;
      sendAgain(isLate);
    }
    if (!isLate) timer = setTimeout(check, hasReturned ? PAUSE : deadline - now);
  }
  const ignoreReturns = onReaderReturn(() => {
    hasReturned = true;
    check();
  });
  check();

  /** Call it when an answer begins to arrive, and when the call is over. */
  return function end() {
    clearTimeout(timer);
    ignoreReturns();
    newestOver = Math.max(newestOver, own);
  };
}
