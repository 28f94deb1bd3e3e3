import { useEffect } from 'react';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { eventBus } from '@/hub/eventBus';

import { createOrientationPolicy } from './orientationPolicy';

/** Asks for the orientations that suit the screen or overlay in front. */
export function useOrientationPolicy() {
  const { isTablet } = useTabletContext();
  const { lockToPortrait, unlockAllOrientations } = useOrientationContext();

  useEffect(() => {
    const policy = createOrientationPolicy(isTablet, { lockToPortrait, unlockAllOrientations });
    policy.start();
    const subscriptions = [
      eventBus.subscribeNavStateChange(({ nextRoute }) =>
        policy.handleRoute(nextRoute?.name ?? ''),
      ),
      eventBus.subscribeOverlayStateChange(({ id }) => policy.handleOverlay(id)),
    ];
    return () => subscriptions.forEach((unsubscribe) => unsubscribe());
  }, [isTablet, lockToPortrait, unlockAllOrientations]);
}
