import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppState } from './device/useAppState';

/**
 * Calls `onFront` when the screen comes to the front, and at each return from another screen or
 * another app. A list that is not live then adds what has been published since.
 */
export function useInFront(onFront: (isReturn: boolean) => void) {
  const isAppInFront = useAppState().appState === 'active';
  const isInFront = useIsFocused() && isAppInFront;
  const hasBeenInFront = useRef(false);

  const greet = useEffectEvent(() => {
    onFront(hasBeenInFront.current);
    hasBeenInFront.current = true;
  });
  useEffect(() => (isInFront ? greet() : undefined), [isInFront]);
}
