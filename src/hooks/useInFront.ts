import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppState } from './device/useAppState';

/**
 * Whether the screen is in front, and the app, too. A live list (`isLive`) hears of the returns of the
 * app from `useLiveItems`.
 */
export function useIsInFront(isLive = false) {
  const isAppInFront = useAppState().appState === 'active';
  return useIsFocused() && (isAppInFront || isLive);
}

/**
 * Calls `onFront` when the screen comes to the front, and at each return from another screen or
 * another app.
 */
export function useInFront(onFront: (isReturn: boolean) => void, isLive = false) {
  const isInFront = useIsInFront(isLive);
  const hasBeenInFront = useRef(false);

  const greet = useEffectEvent(() => {
    onFront(hasBeenInFront.current);
    hasBeenInFront.current = true;
  });
  useEffect(() => (isInFront ? greet() : undefined), [isInFront]);
}
