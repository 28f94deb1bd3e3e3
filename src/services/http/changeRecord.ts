import { dequal } from 'dequal';

import { MissingRecordError } from './callEnd';
import { makeOnce } from './makeOnce';

type RecordChange<Thing> = {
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
 * again. Returns what the record holds then. Fails with an error that `isNotFound` knows if another
 * device has deleted the record.
 */
export function changeRecord<Thing>({ read, change, write }: RecordChange<Thing>): Promise<Thing> {
  async function look() {
    const latest = await read();
    if (latest === undefined) throw new MissingRecordError();
    const changed = change(latest);
    return { changed, isDone: dequal(changed, latest) };
  }

  return makeOnce({
    async find() {
      const { changed, isDone } = await look();
      return isDone ? changed : undefined;
    },
    async make() {
      const { changed, isDone } = await look();
      return (isDone ? undefined : await write(changed)) ?? changed;
    },
  });
}
