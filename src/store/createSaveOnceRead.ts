import type { Action, Store } from '@reduxjs/toolkit';

import { getSignInMark } from './signInMark';

type Lists<State> = {
  isRead: (state: State) => boolean;
  hasFailed: (state: State) => boolean;
  fetch: () => Action;
};

/**
 * Someone who saves an item before their lists have loaded wants it in one of those lists, not in a
 * new one. So the function returned here reads the lists first. Pressing again meanwhile does not
 * save the item twice.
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
