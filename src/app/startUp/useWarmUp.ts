import { useEffect } from 'react';

import { runAfterInteractions } from '@/platform/device/appLife';

/**
 * Modules are evaluated at their first use. This uses them one by one, in pauses while the user
 * waits or types.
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
