import { useRef, useState } from 'react';

import { getRandomUUID } from '../device/random';

/** A page that is lost more often than this within the time will be lost again. */
const MAX_LOSSES = 3;
const LOSS_TIME = 60_000;

/**
 * A secret for each life of a page. `renew` starts the next one, for a page that has been ended or
 * led away; where that does not help, the page is given up.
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
