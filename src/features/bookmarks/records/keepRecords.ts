import { call, delay, fork, put, type SagaGenerator, select, takeEvery } from 'typed-redux-saga';

import { createChangeSaver } from '@/services/createChangeSaver';
import { createLoads } from '@/services/createLoads';
import { withNotice } from '@/services/http/withNotice';

import { fetchBookmarks } from '../slice';
import type { RecordKind } from './createRecordKind';
import type { ItemRecord } from './itemRecords';
import { recordsApi } from './service';

type Keeping<Change> = {
  /** Adds missing data to records after loading. */
  complete?: (records: ItemRecord[]) => SagaGenerator<ItemRecord[]>;
  /** The time after which the service surely returns what was written. */
  lag?: number;
  /** For changes of several records. Records that become empty are deleted last. */
  orderWrites?: (records: ItemRecord[], change: Change) => ItemRecord[];
};

/** Loads the records of a kind and saves its changes, one after the other, for one sign-in. */
export function* keepRecords<Name extends string, Item, Change>(
  { type, apply, actions, selectors }: RecordKind<Name, Item, Change>,
  { complete, lag = 0, orderWrites }: Keeping<Change> = {},
) {
  let writtenAt = -Infinity;
  /** The service may have saved a record although the call failed, or the record may be gone. */
  let isInDoubt = true;
  const getHeld = () => select(selectors.getStoredRecords);

  function* load() {
    for (let waitedFor; waitedFor !== writtenAt;) {
      waitedFor = writtenAt;
      const left = Math.min(lag, writtenAt + lag - Date.now());
      if (left > 0) yield* delay(left);
    }
    const before = yield* getHeld();
    const read = yield* call(recordsApi.read, type);
    const records = complete ? yield* complete(read) : read;
    const held = yield* getHeld();
    isInDoubt = false;
    // Changes that were saved meanwhile are newer than this answer.
    yield* put(actions.fetchSuccess(held === before ? records : held));
  }

  function* store(records: ItemRecord[]) {
    writtenAt = Date.now();
    yield* put(actions.written(records));
  }

  /** Records are written as a whole, and another device may have changed them a moment ago. */
  function* read() {
    const isNewest = Date.now() - writtenAt < lag && !isInDoubt;
    if (!isNewest) yield* load();
    return yield* getHeld();
  }

  function* write(change: Change, before: ItemRecord[]) {
    const after = apply(before, change);
    const changed = after.filter((record) => !before.includes(record));

    let records = before;
    for (const record of orderWrites?.(changed, change) ?? changed) {
      const written = yield* call(recordsApi.write, type, record);
      records = record.id
        ? records.map((held) => (held.id === record.id ? written : held))
        : [...records, written];
      yield* store(records);
    }
    for (const { id } of before.filter(({ id }) => !after.some((kept) => kept.id === id))) {
      yield* call(recordsApi.remove, type, id);
      records = records.filter((held) => held.id !== id);
      yield* store(records);
    }
  }

  function* save([change]: readonly Change[], latest: ItemRecord[]) {
    if (change === undefined) return;
    try {
      yield* write(change, latest);
    } catch (error) {
      // The next change reads them again, once the service surely shows them.
      isInDoubt = true;
      writtenAt = Date.now();
      throw error;
    }
  }

  const loads = createLoads();
  function* fetchRecords({ payload }: ReturnType<typeof actions.fetch>) {
    try {
      yield* load();
    } catch (error) {
      yield* put(actions.fetchFail(payload.silent ? withNotice(error, false) : error));
    }
  }
  // Every list of reports asks for the saved ones, also when its reader comes back.
  yield* takeEvery(actions.fetch, (action) =>
    loads.start(type, 'records', () => fetchRecords(action), action.payload),
  );
  yield* fork(
    createChangeSaver({
      getQueue: selectors.getState,
      fetch: [fetchBookmarks, actions.fetch, actions.change],
      read,
      save,
      saveSuccess: actions.settle,
      saveFail: actions.undo,
      saveLater: actions.postponed,
      *finish(change) {
        yield* put(actions.saved(change));
      },
      *fail(change, error) {
        yield* put(actions.refused(change, error));
      },
    }),
  );
}
