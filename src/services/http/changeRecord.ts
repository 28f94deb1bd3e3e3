import { dequal } from 'dequal';

import { getSignInMark } from '@/store/signInMark';

import { getCallEnd, isDisconnected, MissingRecordError } from './callEnd';
import { createTurns } from './createTurns';
import { rest } from './makeOnce';

const takeTurn = createTurns();

/**
 * Makes a change once the earlier ones of the same record have ended: it could not find in the record
 * what is still on its way, and would undo it.
 */
export function changeInTurn<Result>(id: string, change: () => Promise<Result>): Promise<Result> {
  const signIn = getSignInMark();
  return takeTurn(id, () => signIn.guard(change));
}

type RecordChange<Thing> = {
  /** Tells the record from all others. */
  id: string;
  /**
   * Brings the record as the service has it now; undefined if it is not there. A 404 means the
   * same.
   */
  read: () => Promise<Thing | undefined>;
  /**
   * Lays the user's change over it, for a form with `mergeChanges`. Returns an equal record if that
   * has the change already.
   */
  change: (latest: Thing) => Thing;
  /** Returns the record if the service answers with it. */
  write: (changed: Thing) => Promise<Thing | void>;
};

/**
 * Changes a record that the service replaces as a whole: what others have written is kept, and
 * nothing is written if the change makes no difference. If an answer is lost, all of this is done
 * again, which also finds out whether it was necessary. Returns what the record holds then. Fails
 * with an error that `isNotFound` knows if another device has deleted the record.
 */
export const changeRecord = <Thing>({ id, ...calls }: RecordChange<Thing>): Promise<Thing> =>
  changeInTurn(id, () => readAndWrite(calls));

async function readAndWrite<Thing>({
  read,
  change,
  write,
}: Omit<RecordChange<Thing>, 'id'>): Promise<Thing> {
  async function attempt() {
    const latest = await read();
    if (latest === undefined) throw new MissingRecordError();
    const changed = change(latest);
    return (dequal(changed, latest) ? undefined : await write(changed)) ?? changed;
  }

  const signIn = getSignInMark();
  for (let patience = 3; ;) {
    try {
      return await signIn.guard(attempt);
    } catch (error) {
      // More calls make a slow service slower, so after a time-out there is only one more attempt.
      patience -= isDisconnected(error) ? 1 : 2;
      if (getCallEnd(error) !== 'lost' || patience <= 0) throw error;
      await rest();
    }
  }
}
