import { type Action, type ActionCreatorWithPayload, isAnyOf, type Store } from '@reduxjs/toolkit';

import { eventBus } from '@/hub/eventBus';
import { getSignInMark } from '@/store/signInMark';
import { findConnection, leaveOfflineDialog, switchToOffline } from '@/store/user/slice';

import { isDisconnected } from './http/callEnd';

type Lists<State> = {
  isRead: (state: State) => boolean;
  fetch: () => Action;
  fail: ActionCreatorWithPayload<unknown>;
};

const isGivenUp = isAnyOf(leaveOfflineDialog, switchToOffline);

/**
 * Someone who saves an item before their lists have loaded wants it in one of those lists, not in a
 * new one. So the function returned here reads the lists first, and again if the offline dialog finds
 * a connection. Pressing again meanwhile does not save the item twice.
 */
export function createSaveOnceRead<State>(
  store: Store<State>,
  { isRead, fetch, fail }: Lists<State>,
) {
  const waiting = new Set<string>();

  return function saveOnceRead(id: string, save: () => void) {
    if (waiting.has(id)) return;
    waiting.add(id);
    const signIn = getSignInMark();
    const withdraw = eventBus.subscribeActionDispatch(({ action }) => {
      if (findConnection.match(action)) store.dispatch(fetch());
      const isRefused = fail.match(action) && !isDisconnected(action.payload);
      const hasRead = isRead(store.getState());
      if (!hasRead && !isRefused && !isGivenUp(action) && !signIn.hasEnded) return;
      withdraw();
      waiting.delete(id);
      if (hasRead && !signIn.hasEnded) save();
    });
    store.dispatch(fetch());
  };
}
