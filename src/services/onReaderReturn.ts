import { AppConstants } from '@/constants/appConstants';
import { eventBus } from '@/hub/eventBus';
import { subscribeAppState } from '@/platform/device/appLife';

/** When each screen was last left, by its name: it may be closed and opened anew. */
const leftAt = new Map<string, number>();
const listeners = new Set<() => void>();

/** Call it when the reader comes back to content that takes turns with others on one screen. */
export function noteReaderReturn() {
  for (const listener of listeners) listener();
}

eventBus.subscribeNavStateChange(({ route, nextRoute }) => {
  const now = Date.now();
  const left = leftAt.get(nextRoute?.name ?? '') ?? -Infinity;
  if (route) leftAt.set(route.name, now);
  // By then, every call from before has ended.
  if (now - left < AppConstants.API_REQUEST_TIMEOUT) noteReaderReturn();
});
subscribeAppState((state) => {
  if (state === 'active') noteReaderReturn();
});

/**
 * Calls back each time the reader comes back to a screen, or to the app, while calls from before can
 * still be on their way. Returns the unsubscribe function.
 */
export function onReaderReturn(callBack: () => void): () => void {
  const own = () => callBack();
  listeners.add(own);
  return () => void listeners.delete(own);
}
