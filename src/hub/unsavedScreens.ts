import { useSyncExternalStore } from 'react';

/** What a user has made and nothing has saved, with the key of the route whose screen holds it. */
const holders = new Map<object, string>();
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

type Holder = { key?: string; state?: { routes: readonly Holder[] } };

/** Whether the screen of a route, or one inside it, holds unsaved work. */
export const isUnsaved = ({ key, state }: Holder): boolean =>
  [...holders.values()].some((held) => held === key) || Boolean(state?.routes.some(isUnsaved));

/** Without a key the work is saved, or gone. */
export function setUnsaved(work: object, key?: string) {
  if (key === undefined) holders.delete(work);
  else holders.set(work, key);
  for (const listener of listeners) listener();
}

export const useIsUnsaved = ({ key }: { key: string }) =>
  useSyncExternalStore(subscribe, () => isUnsaved({ key }));
