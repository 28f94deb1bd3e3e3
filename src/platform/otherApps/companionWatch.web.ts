import type { AppleConnectivityModule, WatchMessage, WearModule } from './companionWatch';

/** Null everywhere but on iOS builds that have a watch app. */
export const appleConnectivity: AppleConnectivityModule | null = null;

/** Null everywhere but on Android builds that have a watch app. */
export const wear: WearModule | null = null;

/** Hands every message of the watch to the listener; gives the unsubscribe function. */
export function subscribeWatchMessages(_listener: (message: WatchMessage) => void): () => void {
  return () => {};
}
