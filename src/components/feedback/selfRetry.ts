import { createContext, use, useEffect, useEffectEvent } from 'react';

import { getStore } from '@/hub/appStore';
import { getAppState } from '@/platform/device/appLife';
import { isOfflineMode } from '@/store/user/selectors';

const FIRST_PAUSE = 3000;
const LONGEST_PAUSE = 30_000;
/** Longer than a try can take that ends without an answer. */
const CALM = 180_000;

/** Each pause is twice as long as the one before, until all has been well for some time. */
function createPauses() {
  let pause = FIRST_PAUSE;
  let last = -Infinity;
  const hasTried = () => Date.now() - last < CALM;
  const getPause = () => (hasTried() ? pause : FIRST_PAUSE);
  return {
    hasTried,
    getPause,
    /** Several parts of a picture can fail, and try again together. */
    noteTry() {
      if (Date.now() - last < FIRST_PAUSE) return;
      pause = Math.min(2 * getPause(), LONGEST_PAUSE);
      last = Date.now();
    },
  };
}

/** Something that takes no press, such as the card of a widget. `renew` draws it anew. */
export const createPicture = (renew: () => void) => ({ renew, ...createPauses() });

type Picture = ReturnType<typeof createPicture> & {
  /** False while something else covers it. */
  isShown: boolean;
};

export const PictureContext = createContext<Picture | undefined>(undefined);

/**
 * In a picture nobody can press "Retry", so what has failed there asks again by itself, after pauses
 * that grow, while it is in sight. Without `onRetry`, the whole picture is drawn anew. Returns whether
 * it stands in one.
 */
export function useSelfRetry(hasFailed: boolean, onRetry?: () => void): boolean {
  const picture = use(PictureContext);
  const getPause = picture?.getPause;
  const ask = useEffectEvent(() => {
    picture?.noteTry();
    (onRetry ?? picture?.renew)?.();
  });
  const canTry = useEffectEvent(
    () => picture?.isShown && getAppState() === 'active' && !isOfflineMode(getStore().getState()),
  );

  useEffect(() => {
    if (!getPause || !hasFailed) return undefined;
    let timer = setTimeout(tryAgain, getPause());
    function tryAgain() {
      const isDue = canTry();
      if (isDue) ask();
      timer = setTimeout(tryAgain, isDue ? getPause?.() : FIRST_PAUSE);
    }
    return () => clearTimeout(timer);
  }, [getPause, hasFailed]);

  return picture !== undefined;
}

/**
 * Returns the function that says whether a failure is known already: that of a picture is told once,
 * and not again whenever it tries by itself.
 */
export function useIsTold(): () => boolean {
  const picture = use(PictureContext);
  return () => picture?.hasTried() ?? false;
}
