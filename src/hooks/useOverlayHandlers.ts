import { useEffect } from 'react';

import { eventBus } from '@/hub/eventBus';
import { NavigationService } from '@/hub/NavigationService';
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

/** An overlay is announced before it is on its host's stack. */
const SHOW_DELAY = 10;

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
      setTimeout(() => {
        for (const host of [
          NavigationService.getOverlayManager(),
          NavigationService.getMultiOverlayManager(),
        ]) {
          host?.updateParams(overlayId, params);
        }
      }, SHOW_DELAY);
    });
  }, [overlayId, params, paramsKey, paramsVal, isRequired]);
}
