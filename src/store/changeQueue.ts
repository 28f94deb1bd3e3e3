export type PendingChange<Change> = { id: number; change: Change };

/**
 * What the user has changed in lists that are written back whole, oldest first, until the service
 * has taken it. The app shows the lists with these changes. A slice that is stored loses none of
 * them when the app ends.
 */
export type ChangeQueue<Change> = {
  changes: PendingChange<Change>[];
  lastChangeId: number;
  /** The changes wait for a connection. */
  isHeldBack: boolean;
  /** The last change that the service has refused. */
  refusedId: number;
};

/** Reducer steps; those that take a queue write into it. */
export const changeQueue = {
  getDefaults: <Change>(): ChangeQueue<Change> => ({
    changes: [],
    lastChangeId: 0,
    isHeldBack: false,
    refusedId: 0,
  }),

  add<Change>(queue: ChangeQueue<Change>, change: Change) {
    queue.lastChangeId += 1;
    queue.changes.push({ id: queue.lastChangeId, change });
  },

  holdBack(queue: ChangeQueue<unknown>) {
    queue.isHeldBack = true;
  },

  /** Removes all changes up to this one: the service has accepted them, or never will. */
  dropUpTo<Change>(queue: ChangeQueue<Change>, id: number) {
    queue.changes = queue.changes.filter((pending) => pending.id > id);
    queue.isHeldBack = false;
  },

  /** Undoes all changes up to this one, which the service has refused. */
  refuseUpTo(queue: ChangeQueue<unknown>, id: number) {
    changeQueue.dropUpTo(queue, id);
    queue.refusedId = id;
  },
};
