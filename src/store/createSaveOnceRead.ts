import type { Action, Store } from '@reduxjs/toolkit';

import { getSignInMark } from './signInMark';

type Lists<State> = {
  isRead: (state: State) => boolean;
  hasFailed: (state: State) => boolean;
  fetch: () => Action;
};

/**
 * Who saves something before his lists have come means to save it into those that there are, and
 * not into a new one. The function that this gives reads them first. Pressed again meanwhile, it
 * has the same thing waiting already.
 */
export function createSaveOnceRead<State>(
  store: Store<State>,
  { isRead, hasFailed, fetch }: Lists<State>,
) {
  const waiting = new Set<string>();

  return function saveOnceRead(id: string, save: () => void) {
    if (waiting.has(id)) return;
    waiting.add(id);
    const signIn = getSignInMark();
    const withdraw = store.subscribe(() => {
      const state = store.getState();
      if (!isRead(state) && !hasFailed(state) && !signIn.hasEnded) return;
      withdraw();
      waiting.delete(id);
      if (isRead(state) && !signIn.hasEnded) save();
    });
    store.dispatch(fetch());
  };
}
