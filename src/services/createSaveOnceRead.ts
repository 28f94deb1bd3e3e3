import type { Action, ActionCreatorWithPayload, Store } from '@reduxjs/toolkit';

import { eventBus } from '@/hub/eventBus';
import { getSignInMark } from '@/store/signInMark';
import { isDialogEnd } from '@/store/user/afterOfflineDialog';
import { findConnection } from '@/store/user/slice';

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
    /** The lists are out of reach, for which the offline dialog opens. */
    let isCut = false;

    const end = () => {
      withdraw();
      waiting.delete(id);
    };
    const withdraw = eventBus.subscribeActionDispatch(({ action }) => {
      if (signIn.hasEnded) {
        end();
      } else if (isRead(store.getState())) {
        end();
        save();
      } else if (fail.match(action)) {
        isCut = isDisconnected(action.payload);
        if (!isCut) end();
      } else if (isCut && isDialogEnd(action)) {
        isCut = false;
        if (findConnection.match(action)) store.dispatch(fetch());
        else end();
      }
    });
    store.dispatch(fetch());
  };
}
