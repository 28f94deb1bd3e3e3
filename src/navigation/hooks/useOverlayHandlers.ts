import { useEffect } from 'react';

import { eventBus } from '@/hub/eventBus';
import type { OverlayId } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

type OverlayHandlersInput = {
  overlayId: OverlayId;
  /** Fresh inputs for the overlay. */
  params: Record<string, unknown>;
  /** The member of the overlay's own params that marks it as the caller's. */
  paramsKey: string;
  paramsVal: unknown;
  isRequired?: boolean;
};

/** An overlay is announced before it is on its host's stack. */
const SHOW_DELAY = 10;

/** Keeps an overlay that the caller opened supplied with fresh inputs each time it is shown. */
export function useOverlayHandlers({
  overlayId,
  params,
  paramsKey,
  paramsVal,
  isRequired = false,
}: OverlayHandlersInput) {
  useEffect(() => {
    if (!isRequired) return;

    return eventBus.subscribeOverlayStateChange((event) => {
      if (event.id !== overlayId || event.params?.[paramsKey] !== paramsVal) return;
      setTimeout(() => {
        for (const host of [
          NavigationService.getOverlayManager(),
          NavigationService.getMultiOverlayManager(),
        ]) {
          if (host?.activeOverlays.at(-1)?.id === overlayId) host.updateParams(params);
        }
      }, SHOW_DELAY);
    });
  }, [overlayId, params, paramsKey, paramsVal, isRequired]);
}
