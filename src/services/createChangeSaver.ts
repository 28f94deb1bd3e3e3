import type { ActionCreator, UnknownAction } from '@reduxjs/toolkit';
import { call, put, select, take } from 'typed-redux-saga';

import { callApart } from '@/store/callApart';
import type { ChangeQueue, PendingChange } from '@/store/changeQueue';
import { isLoggedIn, isOfflineMode, type UserRoot } from '@/store/user/selectors';

import { isNoConnection } from './http/isNoConnection';

/** An action, or a list of which any one will do. */
type Signal = { type: string } | { type: string }[];

const takeSignal = (signal: Signal) => take([signal].flat().map(({ type }) => type));

type Saving<Root, Change> = {
  getQueue: (state: Root) => ChangeQueue<Change>;
  /** The load of the lists, which comes once the app is ready to ask the service. */
  fetch: Signal;
  fetchSuccess: Signal;
  /** How many of the waiting changes are sent together; one unless given. */
  countTogether?: (changes: readonly Change[]) => number;
  /** Runs before changes are sent, to wait for more of them. */
  wait?: () => Generator;
  save: (changes: readonly Change[]) => Generator;
  /** Both actions carry the last of the sent changes. */
  saveSuccess: ActionCreator<UnknownAction, [id: number]>;
  saveFail: ActionCreator<UnknownAction, [id: number, error: unknown]>;
  /** Runs once the service has accepted a change. */
  finish?: (change: Change) => Generator;
  /** Runs once the service has refused a change. */
  fail?: (change: Change, error: unknown) => Generator;
};

const canSend = (state: UserRoot) => isLoggedIn(state) && !isOfflineMode(state);

/**
 * Sends the user's changes to the service, in the order in which they were made, so that none
 * undoes another.
 */
export const createChangeSaver = <Root, Change>({
  getQueue,
  fetch,
  fetchSuccess,
  countTogether = () => 1,
  wait,
  save,
  saveSuccess,
  saveFail,
  finish,
  fail,
}: Saving<Root, Change>) => {
  const getPending = (state: Root): readonly PendingChange<Change>[] => getQueue(state).changes;

  return function* saveChanges() {
    const { lastChangeId: lastOfBefore } = yield* select(getQueue);
    yield* takeSignal(fetch);

    while (true) {
      while ((yield* select(getPending)).length === 0 || !(yield* select(canSend)))
        yield* take('*');
      if (wait) yield* call(wait);

      const pending = yield* select(getPending);
      const sent = pending.slice(0, countTogether(pending.map(({ change }) => change)));
      const changes = sent.map(({ change }) => change);
      const id = sent.at(-1)?.id;
      if (id === undefined) continue;
      try {
        yield* call(save, changes);
        yield* put(saveSuccess(id));
      } catch (error) {
        // The change was made before the app was closed, and the user would not know what the
        // notice is about.
        if (id <= lastOfBefore && isNoConnection(error)) {
          yield* takeSignal(fetchSuccess);
          continue;
        }
        yield* put(saveFail(id, error));
        if (fail) for (const change of changes) yield* callApart(fail, change, error);
        continue;
      }
      if (finish) for (const change of changes) yield* callApart(finish, change);
    }
  };
};
