import type { Action, ActionCreatorWithPayload, Store } from '@reduxjs/toolkit';

import { eventBus } from '@/hub/eventBus';
import { getSignInMark } from '@/store/signInMark';
import { afterOfflineDialog } from '@/store/user/afterOfflineDialog';

import { isDisconnected } from './http/callEnd';

type Lists<State> = {
  isRead: (state: State) => boolean;
  fetch: () => Action;
  fail: ActionCreatorWithPayload<unknown>;
};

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
    const read = () => {
      const withdraw = eventBus.subscribeActionDispatch(({ action }) => {
        const hasRead = isRead(store.getState());
        if (!hasRead && !fail.match(action) && !signIn.hasEnded) return;
        withdraw();
        if (!hasRead && fail.match(action) && isDisconnected(action.payload)) {
          afterOfflineDialog((isConnected) => (isConnected ? read() : waiting.delete(id)));
          return;
        }
        waiting.delete(id);
        if (hasRead && !signIn.hasEnded) save();
      });
      store.dispatch(fetch());
    };
    read();
  };
}
