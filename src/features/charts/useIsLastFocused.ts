import { useIsFocused } from '@react-navigation/native';
import { useEffect, useId, useSyncExternalStore } from 'react';

/** The charts that have had the focus, the latest last. */
let charts: readonly string[] = [];
const listeners = new Set<() => void>();

function place(id: string, isOnTop: boolean) {
  charts = [...charts.filter((other) => other !== id), ...(isOnTop ? [id] : [])];
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Tabs stay mounted, so there can be several charts at once. Commands are for the one that had the
 * focus last, even if it has lost it, as when its grid lies above it.
 */
export function useIsLastFocused(takesPart: boolean) {
  const id = useId();
  const isFocused = useIsFocused();

  useEffect(() => {
    if (isFocused && takesPart) place(id, true);
  }, [id, isFocused, takesPart]);
  useEffect(() => () => place(id, false), [id]);

  return useSyncExternalStore(subscribe, () => charts.at(-1) === id);
}
