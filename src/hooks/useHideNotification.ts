import { useCallback } from 'react';

import { NavigationService } from '@/hub/NavigationService';

/** A callback that removes the in-app notice on screen and then runs the given one. */
export function useHideNotification(callback?: () => void): () => void {
  // Callers list the result among the dependencies of their effects.
  return useCallback(() => {
    NavigationService.getNotificationManager()?.hide();
    callback?.();
  }, [callback]);
}
