import { useSyncExternalStore } from 'react';

/** The routes whose screens hold something that the user has made and nothing has saved. */
const routeKeys = new Set<string>();
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const isUnsaved = ({ key }: { key: string }) => routeKeys.has(key);

export function setUnsaved({ key }: { key: string }, isIt: boolean) {
  if (isIt) routeKeys.add(key);
  else routeKeys.delete(key);
  for (const listener of listeners) listener();
}

export const useIsUnsaved = (route: { key: string }) =>
  useSyncExternalStore(subscribe, () => isUnsaved(route));
