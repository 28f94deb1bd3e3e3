import { useEffect } from 'react';

import { useOrientationContext } from '../context/useOrientationContext';

/** Asks for every orientation while `visible`, and for portrait again afterwards. */
export function useUnlockOrientationIfVisible(visible: boolean) {
  const { unlockAllOrientations, lockToPortrait } = useOrientationContext();

  useEffect(() => {
    if (!visible) return;
    unlockAllOrientations();
    return lockToPortrait;
  }, [visible, unlockAllOrientations, lockToPortrait]);
}
