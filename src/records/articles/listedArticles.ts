import { eventChannel } from 'redux-saga';

import type { NewsSearchItem } from './types';

type Listener = (items: NewsSearchItem[]) => void;

const listeners = new Set<Listener>();

/** Call it with the articles or reports of each answered search, whichever list asked for them. */
export function tellListed(items: NewsSearchItem[]) {
  for (const listener of listeners) listener(items);
}

/** Tells whoever keeps some of them on the device, where they may be older. */
export const openListed = () =>
  eventChannel<NewsSearchItem[]>((tell) => {
    listeners.add(tell);
    return () => void listeners.delete(tell);
  });
