import { dequal } from 'dequal';

import { getSignInMark } from '@/store/signInMark';

import { asFailedList, getCallEnd, isDisconnected, MissingRecordError } from './callEnd';
import { createTurns } from './createTurns';
import { rest } from './makeOnce';
import { failToSave } from './withNotice';

const takeTurn = createTurns();

type RecordChange<Thing> = {
  /** Tells the record from all others. */
  id: string;
  /**
   * The record as the app shows it, if `write` sends the change alone. It is then read only for a
   * second attempt.
   */
  shown?: Thing;
  /**
   * Brings the record as the service has it now, with a request `forSave`; undefined if it is not
   * there. Most come with their whole list, so that a 404 is a failure like any other.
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
export function changeRecord<Thing>({ id, ...calls }: RecordChange<Thing>): Promise<Thing> {
  const signIn = getSignInMark();
  // A change could not find in the record what is still on its way, and would undo it.
  return takeTurn(id, () => signIn.guard(() => readAndWrite(calls))).catch(failToSave);
}

async function readAndWrite<Thing>({
  shown,
  read,
  change,
  write,
}: Omit<RecordChange<Thing>, 'id'>): Promise<Thing> {
  const signIn = getSignInMark();
  let latest = shown;
  for (let patience = 3; ;) {
    try {
      latest ??= await signIn.guard(read).catch((error: unknown) => {
        throw asFailedList(error);
      });
      if (latest === undefined) throw new MissingRecordError();
      const changed = change(latest);
      if (dequal(changed, latest)) return changed;
      return (await signIn.guard(() => write(changed))) ?? changed;
    } catch (error) {
      // More calls make a slow service slower, so after a time-out there is only one more attempt, and
      // none if it was the read: the client has made that again itself.
      patience -= isDisconnected(error) ? 1 : latest ? 2 : 3;
      if (getCallEnd(error) !== 'lost' || patience <= 0) throw error;
      latest = undefined;
      await rest();
    }
  }
}
