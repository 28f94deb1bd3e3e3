import { AppState, type AppStateStatus, BackHandler } from 'react-native';

export type AppLifeState = AppStateStatus;

export const getAppState = (): AppLifeState => AppState.currentState ?? 'active';

/** Tells each change of the app's state; gives the unsubscribe function. */
export function subscribeAppState(listener: (state: AppLifeState) => void): () => void {
  let current = getAppState();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === current) return;
    current = state;
    listener(state);
  });
  return () => subscription.remove();
}

/**
 * Runs the task once running animations and touches leave time for it, after `timeout` milliseconds
 * at the latest; gives the cancel function.
 */
export function runAfterInteractions(task: () => void, timeout = 1000): () => void {
  if (typeof requestIdleCallback === 'function') {
    const handle = requestIdleCallback(() => task(), { timeout });
    return () => cancelIdleCallback(handle);
  }
  const timer = setTimeout(task, 0);
  return () => clearTimeout(timer);
}

/** Settles once running animations and touches leave time. */
export const interactionsEnd = () =>
  new Promise<void>((resolve) => void runAfterInteractions(resolve));

/** Runs the task on the next animation frame; gives the cancel function. */
export function runOnNextFrame(task: () => void): () => void {
  const frame = requestAnimationFrame(() => task());
  return () => cancelAnimationFrame(frame);
}

/** Ends the app where the system allows it (Android). */
export const exitApp = (): void => BackHandler.exitApp();
