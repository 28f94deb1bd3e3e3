import type { Action, Store } from '@reduxjs/toolkit';

import { getSignInMark } from './signInMark';

type Lists<State> = {
  isRead: (state: State) => boolean;
  hasFailed: (state: State) => boolean;
  fetch: () => Action;
};

/**
 * Who saves something before his lists have come means to save it into those that there are, and
 * not into a new one. The function that this gives reads them first; until then it takes no more.
 */
export function createSaveOnceRead<State>(
  store: Store<State>,
  { isRead, hasFailed, fetch }: Lists<State>,
) {
  let isWaiting = false;

  return function saveOnceRead(save: () => void) {
    if (isWaiting) return;
    isWaiting = true;
    const signIn = getSignInMark();
    const withdraw = store.subscribe(() => {
      const state = store.getState();
      if (!isRead(state) && !hasFailed(state) && !signIn.hasEnded) return;
      withdraw();
      isWaiting = false;
      if (isRead(state) && !signIn.hasEnded) save();
    });
    store.dispatch(fetch());
  };
}
