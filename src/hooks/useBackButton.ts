import { useEffect, useEffectEvent } from 'react';

import { subscribeBackButton } from '@/platform/device/backButton';

import { useIsSetAside } from './context/useIsSetAside';

/**
 * Hears the back button for as long as `isOn` holds, before whatever has listened for longer. A
 * listener that returns false leaves the press to the others.
 */
export function useBackButton(listener: () => boolean | void, isOn = true) {
  const hear = useEffectEvent(listener);
  const isSetAside = useIsSetAside();
  const isHeard = isOn && !isSetAside;
  useEffect(() => (isHeard ? subscribeBackButton(() => hear() !== false) : undefined), [isHeard]);
}
