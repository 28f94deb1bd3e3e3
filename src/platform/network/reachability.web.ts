import type { Reachability } from './reachability';

const listeners = new Set<(state: Reachability) => void>();

function tellListeners() {
  for (const listener of listeners) listener({ isReachable: navigator.onLine });
}

window.addEventListener('online', tellListeners);
window.addEventListener('offline', tellListeners);

/** Tells the listener the present state and then each change; gives the unsubscribe function. */
export function addReachabilityListener(listener: (state: Reachability) => void): () => void {
  const own = (state: Reachability) => listener(state);
  listeners.add(own);
  own({ isReachable: navigator.onLine });
  return () => {
    listeners.delete(own);
  };
}

/** Looks again instead of relying on the last event, and lets all listeners know. */
export async function forceNetworkCheck(): Promise<boolean> {
  tellListeners();
  return navigator.onLine;
}
