import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getStore } from '@/hub/appStore';
import { beginUnasked } from '@/services/http/unasked';
import { isOfflineMode } from '@/store/user/selectors';
import { MINUTE } from '@/utils/durations';

import { useFocusAround } from './context/outerFocus';
import { useAppState } from './device/useAppState';

/** Somebody who stays so long gets what somebody who comes back would get. */
const LONG_STAY = 5 * MINUTE;

/**
 * Zero while the screen or the app is not in front. It changes whenever the reader comes back, and with
 * each long stay. A live list (`isLive`) has no need of these, and hears of the returns of the app from
 * `useLiveItems`.
 */
export function useVisit(isLive = false): number {
  const isAppInFront = useAppState().appState === 'active';
  const isInFront = useFocusAround() && (isAppInFront || isLive);
  const [stays, setStays] = useState(1);

  const isStaying = isInFront && !isLive;
  useEffect(() => {
    if (!isStaying) return undefined;
    // The cards of a workspace are not due at the same moment.
    let timer = setTimeout(look, LONG_STAY + Math.random() * MINUTE);
    function look() {
      timer = setTimeout(look, LONG_STAY);
      if (isOfflineMode(getStore().getState())) return;
      beginUnasked();
      setStays((count) => count + 1);
    }
    return () => clearTimeout(timer);
  }, [isStaying]);

  return isInFront ? stays : 0;
}

type InFrontOptions = {
  /** See `useVisit`. */
  isLive?: boolean;
  /** False while something covers this part of the screen, which then hears of a return afterwards. */
  isOn?: boolean;
};

/**
 * Calls `onFront` when the screen comes to the front, and at each return from another screen or
 * another app. A long stay counts as a return.
 */
export function useInFront(
  onFront: (isReturn: boolean) => void,
  { isLive, isOn = true }: InFrontOptions = {},
) {
  const visit = useVisit(isLive);
  const lastVisit = useRef<number>(undefined);

  const greet = useEffectEvent(() => {
    const isReturn = lastVisit.current !== undefined;
    if (visit && isOn && visit !== lastVisit.current) onFront(isReturn);
    if (visit ? isOn : isReturn) lastVisit.current = visit;
  });
  useEffect(() => greet(), [visit, isOn]);
}
