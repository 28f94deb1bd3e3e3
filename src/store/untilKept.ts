import type { Store } from '@reduxjs/toolkit';

import { getPlace, type Place } from '@/hub/place';

import type { ChangeQueue } from './changeQueue';
import { getSignInMark } from './signInMark';
import { isOfflineMode, type UserRoot } from './user/selectors';

/** A user with a bad connection waits no longer. The queue keeps the change, and sends it again. */
const LONGEST_WAIT = 5000;

/** The places from which changes were sent. */
const places = new WeakMap<object, Place>();

/** Remembers that a change was sent from the form in front. */
export const noteForm = (change: object) => void places.set(change, getPlace());

/** Whether the form from which a change was sent is still open, and holds what the user typed. */
export const isInForm = (change: object) => places.get(change)?.isOpen() ?? false;

/**
 * For the form in front. Waits until the last change of a queue can no longer get lost: the service
 * has accepted it, or it waits for a connection. The result is false if the service has refused it,
 * or the user has signed out meanwhile.
 */
export function untilKept<State extends UserRoot>(
  store: Pick<Store<State>, 'getState' | 'subscribe'>,
  getQueue: (state: State) => ChangeQueue<object>,
): Promise<boolean> {
  const { changes, lastChangeId } = getQueue(store.getState());
  const sent = changes.find(({ id }) => id === lastChangeId);
  if (sent) noteForm(sent.change);

  const untilSettled = () =>
    new Promise<boolean>((resolve) => {
      const look = () => {
        const state = store.getState();
        const { changes, isHeldBack, refusedId } = getQueue(state);
        const isOnItsWay = changes.some(({ id }) => id === lastChangeId) && !isHeldBack;
        if (isOnItsWay && !isOfflineMode(state)) return;
        end(refusedId < lastChangeId);
      };
      const end = (isKept: boolean) => {
        clearTimeout(timer);
        withdraw();
        resolve(isKept);
      };
      const timer = setTimeout(() => end(true), LONGEST_WAIT);
      const withdraw = store.subscribe(look);
      look();
    });

  return getSignInMark()
    .guard(untilSettled)
    .catch(() => false);
}
