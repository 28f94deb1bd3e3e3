import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppState } from './device/useAppState';

/**
 * Calls `onFront` when the screen comes to the front, and at each return from another screen or
 * another app. A list then adds what has been published since; a live one (`isLive`) hears of the
 * returns of the app from `useLiveItems`.
 */
export function useInFront(onFront: (isReturn: boolean) => void, isLive = false) {
  const isAppInFront = useAppState().appState === 'active';
  const isInFront = useIsFocused() && (isAppInFront || isLive);
  const hasBeenInFront = useRef(false);

  const greet = useEffectEvent(() => {
    onFront(hasBeenInFront.current);
    hasBeenInFront.current = true;
  });
  useEffect(() => (isInFront ? greet() : undefined), [isInFront]);
}
