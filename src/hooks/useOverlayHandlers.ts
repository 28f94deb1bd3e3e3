import { useEffect } from 'react';

import { getHosts } from '@/hub/closeOverlays';
import { eventBus } from '@/hub/eventBus';
import type { OverlayName, OverlayUpdate, ShowParams } from '@/hub/overlays';

type OverlayHandlersInput<Id extends OverlayName> = {
  overlayId: Id;
  /** New params for the overlay. */
  params: OverlayUpdate<Id>;
  /** The param by which the caller recognises its own overlay. */
  paramsKey: keyof ShowParams<Id> & string;
  paramsVal: unknown;
  isRequired?: boolean;
};

/** Passes new params to an overlay that the caller has opened, each time it is shown. */
export function useOverlayHandlers<Id extends OverlayName>({
  overlayId,
  params,
  paramsKey,
  paramsVal,
  isRequired = false,
}: OverlayHandlersInput<Id>) {
  useEffect(() => {
    if (!isRequired) return;

    return eventBus.subscribeOverlayStateChange((event) => {
      if (event.id !== overlayId || event.params?.[paramsKey] !== paramsVal) return;
      // An overlay is announced before it is on its host's stack.
      queueMicrotask(() => {
        for (const host of getHosts()) host?.updateParams(overlayId, params);
      });
    });
  }, [overlayId, params, paramsKey, paramsVal, isRequired]);
}
