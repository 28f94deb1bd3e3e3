import { createContext, use, useEffect, useEffectEvent } from 'react';

import { getStore } from '@/hub/appStore';
import { getAppState } from '@/platform/device/appLife';
import { isOfflineMode } from '@/store/user/selectors';

const FIRST_PAUSE = 3000;
const LONGEST_PAUSE = 60_000;

/** Each pause is twice as long as the one before, until all has been well for some time. */
function createPauses() {
  let pause = 0;
  let last = 0;
  return () => {
    const isNew = Date.now() - last > 2 * LONGEST_PAUSE;
    pause = isNew ? FIRST_PAUSE : Math.min(2 * pause, LONGEST_PAUSE);
    last = Date.now();
    return pause;
  };
}

/** Something that takes no press, such as the card of a widget. `renew` draws it anew. */
export const createPicture = (renew: () => void) => ({ renew, getPause: createPauses() });

export const PictureContext = createContext<ReturnType<typeof createPicture> | undefined>(
  undefined,
);

const canTry = () => getAppState() === 'active' && !isOfflineMode(getStore().getState());

/**
 * In a picture nobody can press "Retry", so what has failed there asks again by itself, after pauses
 * that grow. Without `onRetry`, the whole picture is drawn anew. Returns whether it stands in one.
 */
export function useSelfRetry(hasFailed: boolean, onRetry?: () => void): boolean {
  const picture = use(PictureContext);
  const ask = useEffectEvent(() => (onRetry ?? picture?.renew)?.());

  useEffect(() => {
    if (!picture || !hasFailed) return undefined;
    let timer = setTimeout(tryAgain, picture.getPause());
    function tryAgain() {
      const isDue = canTry();
      if (isDue) ask();
      timer = setTimeout(tryAgain, isDue ? picture?.getPause() : FIRST_PAUSE);
    }
    return () => clearTimeout(timer);
  }, [picture, hasFailed]);

  return picture !== undefined;
}
