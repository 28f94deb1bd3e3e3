import { use, useEffect, useEffectEvent } from 'react';

import { getHosts } from '@/hub/closeOverlays';
import { eventBus } from '@/hub/eventBus';
import type { OverlayName, OverlayUpdate } from '@/hub/overlays';

import { ShowingContext } from './context/useUnsavedWork';

/**
 * For a sheet in which the user has come to some place. Its host removes it while it shows another
 * one, and keeps nothing but its params, which get these values then.
 */
export function useKeptParams<Id extends OverlayName>(
  id: Id,
  getValues: () => OverlayUpdate<Id>,
): void {
  const showing = use(ShowingContext);
  const keep = useEffectEvent(() => {
    const isHost = (host: ReturnType<typeof getHosts>[number]) =>
      host?.activeOverlays.at(-1)?.showing === showing;
    if (showing) getHosts().find(isHost)?.updateParams(id, getValues());
  });
  useEffect(() => eventBus.subscribeOverlayStateChange(() => keep()), []);
}
