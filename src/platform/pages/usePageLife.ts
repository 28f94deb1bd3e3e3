import { useRef, useState } from 'react';

import { getRandomUUID } from '../device/random';

/** A page that is lost more often than this within the time will be lost again. */
const MAX_LOSSES = 3;
const LOSS_TIME = 60_000;

/**
 * A new secret each time the page is loaded. `renew` loads it again after the system has ended it
 * or something has led it away; when that happens too often, the page counts as failed.
 */
export function usePageLife(onError: ((error: Error) => void) | undefined) {
  const [secret, setSecret] = useState(getRandomUUID);
  const [isGivenUp, setIsGivenUp] = useState(false);
  const losses = useRef<number[]>([]);

  const renew = () => {
    const now = Date.now();
    losses.current = [...losses.current.filter((time) => now - time < LOSS_TIME), now];
    if (losses.current.length <= MAX_LOSSES) {
      setSecret(getRandomUUID());
      return;
    }
    setIsGivenUp(true);
    onError?.(new Error('The page does not stay.'));
  };

  return { secret, isGivenUp, renew };
}
