import { useEffect, useEffectEvent } from 'react';

import { createNewestCheck } from '@/store/createNewestCheck';

const beginVisit = createNewestCheck();

/**
 * For screens of one kind that share their state: each visit begins and ends with a clear one. A
 * screen that is still sliding out leaves the state to the next one. A new `visit` starts over.
 */
export function useClearState(kind: string, clear: () => void, visit?: unknown) {
  const handleClear = useEffectEvent(clear);
  useEffect(() => {
    const isNewest = beginVisit(kind);
    handleClear();
    return () => {
      if (isNewest()) handleClear();
    };
  }, [kind, visit]);
}
