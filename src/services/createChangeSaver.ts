import type { ActionCreator, UnknownAction } from '@reduxjs/toolkit';
import axios from 'axios';
import { call, put, type SagaGenerator, select, take } from 'typed-redux-saga';

import { callApart } from '@/store/callApart';
import type { ChangeQueue, PendingChange } from '@/store/changeQueue';
import { isLoggedIn, isOfflineMode, type UserRoot } from '@/store/user/selectors';

import { isNoConnection } from './http/callEnd';
import { asFailedSave } from './http/withNotice';
import { untilNextTry } from './untilNextTry';

type Saving<Root, Change, Latest> = {
  getQueue: (state: Root) => ChangeQueue<Change>;
  /**
   * The actions that load the lists. The first one shows that the app is ready to send requests.
   */
  fetch: { type: string }[];
  /** How many of the waiting changes are sent together; one unless given. */
  countTogether?: (changes: readonly Change[]) => number;
  /** Runs before changes are sent, to wait for more of them. */
  wait?: () => Generator;
  /** Loads the service's current lists, to which the changes are applied. */
  read: () => SagaGenerator<Latest>;
  save: (changes: readonly Change[], latest: Latest) => Generator;
  /** Both actions carry the last of the sent changes. */
  saveSuccess: ActionCreator<UnknownAction, [id: number]>;
  saveFail: ActionCreator<UnknownAction, [id: number, error: unknown]>;
  /** Dispatched when the changes have to wait for a connection. */
  saveLater?: ActionCreator<UnknownAction, []>;
  /** Runs once the service has accepted a change. */
  finish?: (change: Change) => Generator;
  /** Runs once the service has refused a change. */
  fail?: (change: Change, error: unknown) => Generator;
};

const canSend = (state: UserRoot) => isLoggedIn(state) && !isOfflineMode(state);

/** The service has an error of its own, which says nothing about the request. */
const isOutOfOrder = (error: unknown) =>
  axios.isAxiosError(error) && error.response !== undefined && error.response.status >= 500;

/**
 * Sends the user's changes to the service, in the order in which they were made, so that none
 * undoes another. A change stays in its queue until the service has taken or refused it: without a
 * connection it waits for the next one. If the answer was lost, it is made again on the lists as
 * they are then, where it has no effect if it had arrived.
 */
export const createChangeSaver = <Root, Change, Latest>({
  getQueue,
  fetch,
  countTogether = () => 1,
  wait,
  read,
  save,
  saveSuccess,
  saveFail,
  saveLater,
  finish,
  fail,
}: Saving<Root, Change, Latest>) => {
  const getPending = (state: Root): readonly PendingChange<Change>[] => getQueue(state).changes;

  return function* saveChanges() {
    yield* take(fetch.map(({ type }) => type));

    for (let tries = 0; ;) {
      while ((yield* select(getPending)).length === 0 || !(yield* select(canSend)))
        yield* take('*');
      if (wait) yield* call(wait);

      const pending = yield* select(getPending);
      const sent = pending.slice(0, countTogether(pending.map(({ change }) => change)));
      let changes = sent.map(({ change }) => change);
      const id = sent.at(-1)?.id;
      if (id === undefined) continue;
      let isOffered = false;
      try {
        const latest = yield* call(read);
        // A list may have got another name or key since, which the queue has followed.
        changes = (yield* select(getPending)).slice(0, sent.length).map(({ change }) => change);
        // From here on, an error concerns the change itself. Sending it again would block all
        // changes behind it.
        isOffered = true;
        yield* call(save, changes, latest);
        yield* put(saveSuccess(id));
      } catch (error) {
        if (isNoConnection(error) || (!isOffered && isOutOfOrder(error))) {
          if (saveLater) yield* put(saveLater());
          tries = yield* untilNextTry(tries);
          continue;
        }
        tries = 0;
        const failure = asFailedSave(error);
        yield* put(saveFail(id, failure));
        if (fail) for (const change of changes) yield* callApart(fail, change, failure);
        continue;
      }
      tries = 0;
      if (finish) for (const change of changes) yield* callApart(finish, change);
    }
  };
};
