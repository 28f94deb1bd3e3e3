import { useEffect } from 'react';

import { eventBus } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';

import { observe } from './observe';
import { trackOverlayScreenView, trackOverlayView } from './trackOverlayView';
import { findReported, trackScreenView } from './trackScreenView';
import { trackStoreAction } from './trackStoreAction';

/** Turns what happens in the app into screen views and usage events. */
export function useTrackAnalytics() {
  useEffect(() => {
    /** The screen below the overlay that is open, if there is one. */
    let route = '';
    let isOverlayOpen = false;

    const subscriptions = [
      eventBus.subscribeActionDispatch(observe(trackStoreAction)),
      eventBus.subscribeNavStateChange(observe(trackScreenView)),
      eventBus.subscribeNavStateChange((event) => {
        if (!isOverlayOpen) route = findReported(event)?.name ?? '';
      }),
      eventBus.subscribeOverlayStateChange(observe(trackOverlayView)),
      eventBus.subscribeOverlayStateChange((event) => {
        isOverlayOpen = event.id !== Overlays.CloseOverlay;
        if (isOverlayOpen) {
          observe((opened: typeof event) => trackOverlayScreenView(route, opened))(event);
        }
      }),
    ];
    return () => subscriptions.forEach((unsubscribe) => unsubscribe());
  }, []);
}
