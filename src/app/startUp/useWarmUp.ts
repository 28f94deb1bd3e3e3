import { useEffect } from 'react';

import { runAfterInteractions } from '@/platform/device/appLife';

/**
 * A module is evaluated when something of it is first used. This uses them, one in each pause, while
 * the user waits or types anyway.
 */
export function useWarmUp(uses: readonly (() => unknown)[]) {
  useEffect(() => {
    let cancel: (() => void) | undefined;
    const warmFrom = (index: number) => {
      if (index === uses.length) return;
      cancel = runAfterInteractions(() => {
        uses[index]?.();
        warmFrom(index + 1);
      });
    };
    warmFrom(0);
    return () => cancel?.();
  }, [uses]);
}
