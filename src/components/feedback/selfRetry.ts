import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';

import { useVisit } from '@/hooks/useInFront';
import { getStore } from '@/hub/appStore';
import { getAppState } from '@/platform/device/appLife';
import { beginUnasked } from '@/services/http/unasked';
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

/** By then a screen that reads again at a return by itself has begun, and shows no failure. */
const MOMENT = 500;

/**
 * What has failed asks again by itself when its reader comes back. In a picture, where nobody can press
 * "Retry", it also does so after pauses that grow, while it is in sight; without `onRetry`, the whole
 * picture is drawn anew. Returns whether it stands in one.
 */
export function useSelfRetry(hasFailed: boolean, onRetry?: () => void): boolean {
  const picture = use(PictureContext);
  const getPause = picture?.getPause;
  const ask = useEffectEvent(() => {
    picture?.noteTry();
    (onRetry ?? picture?.renew)?.();
  });
  const canTry = useEffectEvent(
    () =>
      picture?.isShown !== false &&
      getAppState() === 'active' &&
      !isOfflineMode(getStore().getState()),
  );

  const visit = useVisit();
  const lastVisit = useRef(visit);
  const greet = useEffectEvent(() => {
    const isReturn = visit > 0 && visit !== lastVisit.current;
    lastVisit.current = visit;
    if (!isReturn || !hasFailed) return undefined;
    const timer = setTimeout(() => {
      if (!canTry()) return;
      beginUnasked();
      ask();
    }, MOMENT);
    return () => clearTimeout(timer);
  });
  useEffect(() => greet(), [visit]);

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
