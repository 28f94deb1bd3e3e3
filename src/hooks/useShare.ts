import { useRef } from 'react';

import { useHideNotification } from './useHideNotification';

/** A press handler that shares something; while the share sheet is open it does nothing. */
export function useShare(share: () => Promise<void>): () => void {
  const isSharing = useRef(false);
  return useHideNotification(() => {
    if (isSharing.current) return;
    isSharing.current = true;
    void share().finally(() => {
      isSharing.current = false;
    });
  });
}
