import {
  all,
  call,
  delay,
  fork,
  put,
  race,
  type SagaGenerator,
  select,
  take,
  takeEvery,
} from 'typed-redux-saga';

import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { createChangeSaver } from '@/services/createChangeSaver';
import { createLoads, type Read } from '@/services/createLoads';
import { asFailedList } from '@/services/http/callEnd';
import { withNotice } from '@/services/http/withNotice';
import { watch } from '@/services/watch/watch';
import { isInForm } from '@/store/untilKept';

import {
  addCodes,
  applyChange,
  createRecord,
  getChangedKeys,
  getCodes,
  isOwn,
  toEntry,
  type WatchlistChange,
  type WatchlistRecord,
} from './lists';
import { getWatchListSymbolsDataByKey } from './rows/selectors';
import { getWatchlistOrder, type WatchlistsRoot } from './selectors';
import { watchlistsApi, WatchListTabType } from './service';
import {
  addSymbolsToWatchlists,
  createWatchlist,
  createWatchlistSuccess,
  deleteWatchlist,
  deleteWatchlistSuccess,
  endEditMode,
  fetchWatchlists,
  fetchWatchlistsFail,
  noNeedToUpdateWatchlists,
  saveWatchlistsFail,
  saveWatchlistsLater,
  saveWatchlistsSuccess,
  setSymbolsSortOrder,
  setSymbolsToWatchlist,
  setWatchLists,
  setWatchListsSortOrder,
  updateWatchlistSuccess,
  type Watchlists,
} from './slice';

/** The time that changes wait for others, to be saved together. */
const QUIET_TIME = 500;

const userChanges = [
  createWatchlist,
  setSymbolsToWatchlist,
  addSymbolsToWatchlists,
  setSymbolsSortOrder,
  endEditMode,
  deleteWatchlist,
];

const getHeldLists = ({ watchLists }: WatchlistsRoot) => watchLists.data;

const getQueuedChanges = ({ watchLists }: WatchlistsRoot) => watchLists.changes;

const compare = (a: string, b: string) => Number(a > b) - Number(a < b);

async function readLists(type: WatchListTabType): Promise<WatchlistRecord[]> {
  const configurations = await watchlistsApi.getWatchlists(type);
  return configurations
    .map(({ id, configKey, payload }) =>
      createRecord({ key: id, name: configKey.name, codes: payload, type }),
    )
    .sort((a, b) => compare(a.Name.toLowerCase(), b.Name.toLowerCase()));
}

/** The first list by name comes last, because it is the default for a user without a last list. */
const toWatchlists = (lists: readonly WatchlistRecord[]): Watchlists =>
  Object.fromEntries(lists.toReversed().map((list) => [list.Key, list]));

type KindOfLists = { lists: WatchlistRecord[] | null; error?: unknown };

/** If one kind of lists fails, the other kind is still loaded. */
function* tryToRead(read: Read, type: WatchListTabType): SagaGenerator<KindOfLists> {
  try {
    return { lists: yield* read(() => readLists(type)) };
  } catch (error) {
    return { lists: null, error: asFailedList(error) };
  }
}

/** Changes that are saved meanwhile are newer than the answers, which are then asked for again. */
function* readAll(read: Read) {
  while (true) {
    const held = yield* select(getHeldLists);
    const [own, curated] = yield* all([
      call(tryToRead, read, WatchListTabType.PrivateWatchlist),
      call(tryToRead, read, WatchListTabType.TavrinWatchlist),
    ]);
    void watch.reloadWidgets();
    const hasFailed = !own.lists && !curated.lists;
    if (hasFailed || (yield* select(getHeldLists)) === held) return { held, own, curated };
  }
}

export function* fetchWatchlistsWorker(
  read: Read,
  { payload: { silent } }: ReturnType<typeof fetchWatchlists>,
) {
  const { held, own, curated } = yield* readAll(read);
  if (!own.lists) {
    yield* put(fetchWatchlistsFail(silent ? withNotice(own.error, false) : own.error));
    if (!curated.lists) return;
  }
  const before = Object.values(held).toReversed();
  const lists = [
    ...(own.lists ?? before.filter(isOwn)),
    ...(curated.lists ?? before.filter((list) => !isOwn(list))),
  ];
  // The user's order of the lists stays until a list is added or removed elsewhere.
  const order = yield* select(getWatchlistOrder);
  const isKnown = (list: WatchlistRecord) =>
    list.Key in held && (!isOwn(list) || list.Key in order);
  const areSame = lists.length === before.length && lists.every(isKnown);
  if (!areSame) yield* put(setWatchListsSortOrder(lists.map(toEntry), false));
  yield* put(setWatchLists(toWatchlists(lists)));
  if (areSame) yield* put(noNeedToUpdateWatchlists());
  // The user's own lists are there, so that only the place of the others tells of it.
  if (own.lists && !curated.lists) {
    yield* put(fetchWatchlistsFail(withNotice(curated.error, false)));
  }
}

const toContent = (list: WatchlistRecord) => ({
  id: list.Key,
  name: list.Name,
  payload: getCodes(list),
});
const writeList = (list: WatchlistRecord) => watchlistsApi.updateWatchlist(toContent(list));
const writeOrder = (list: WatchlistRecord) => watchlistsApi.updateWatchlistOrder(toContent(list));

type Creation = Extract<WatchlistChange, { kind: 'create' }>;

function* saveNewList({ key, name, codes }: Creation, latest: readonly WatchlistRecord[]) {
  // The list may have been created by an earlier attempt whose answer was lost, or on another
  // device.
  const twin = latest.find(({ Name }) => Name.toLowerCase() === name.toLowerCase());
  let data: WatchlistRecord;
  if (twin) {
    data = addCodes(twin, codes);
    if (data !== twin) yield* call(writeList, data);
  } else {
    const id = yield* call(watchlistsApi.createWatchlist, { name, payload: codes });
    data = createRecord({ key: id, name, codes });
  }
  const { data: rows } = yield* select(getWatchListSymbolsDataByKey(key));
  const symbols = codes.map((code) => rows.find((row) => row.Symbol === code) ?? { Symbol: code });
  yield* put(createWatchlistSuccess({ data, oldKey: key, symbols }));
}

function* saveEdits(
  changes: readonly WatchlistChange[],
  latest: readonly WatchlistRecord[],
): Generator {
  const lists = new Map(changes.reduce(applyChange, latest).map((list) => [list.Key, list]));
  const isOnlyOrder = changes.every(({ kind }) => kind === 'order');
  const held = yield* select(getHeldLists);
  const gone: string[] = [];

  // Lists that get symbols are saved first, so that a failure in between loses no symbol.
  for (const key of new Set(changes.flatMap(getChangedKeys))) {
    const list = lists.get(key);
    if (list) {
      if (!latest.includes(list)) yield* call(isOnlyOrder ? writeOrder : writeList, list);
      yield* put(updateWatchlistSuccess(list));
    } else if (changes.some(({ kind }) => kind === 'delete')) {
      try {
        if (latest.some(({ Key }) => Key === key)) yield* call(watchlistsApi.deleteWatchlist, key);
      } catch (error) {
        // The list stays, and with it the edits that would have been deleted together with it.
        yield* call(
          saveEdits,
          changes.filter(({ kind }) => kind !== 'delete'),
          latest,
        );
        throw error;
      }
      yield* put(deleteWatchlistSuccess(key));
    } else {
      gone.push(held[key]?.Name ?? '');
    }
  }
  // The changes to the other lists stay.
  if (gone.length === 0) return;
  yield* put(fetchWatchlists({ silent: true }));
  const deleteType = t('watchlist.title');
  const lines = gone.map((name) => t('workspace.dialog.deleteSuccess', { deleteType, name }));
  const error = new Error('The watchlist has been deleted on another device');
  throw withNotice(error, { title: '', message: lines.join('\n') });
}

function* saveChanges(changes: readonly WatchlistChange[], latest: readonly WatchlistRecord[]) {
  const [first] = changes;
  if (first?.kind === 'create') yield* call(saveNewList, first, latest);
  else yield* call(saveEdits, changes, latest);
}

/** The one list that a change concerns. */
function getOnlyKey(change: WatchlistChange | undefined) {
  if (!change || change.kind === 'create') return undefined;
  const [key, ...others] = getChangedKeys(change);
  return others.length === 0 ? key : undefined;
}

/** Successive changes of one list are saved together. */
function countTogether(changes: readonly WatchlistChange[]) {
  const key = getOnlyKey(changes[0]);
  const end = changes.findIndex((change) => getOnlyKey(change) !== key);
  if (!key) return 1;
  return end < 0 ? changes.length : end;
}

function* waitForQuiet() {
  const [next] = yield* select(getQueuedChanges);
  // A new list is sent alone, and its form waits for it.
  let isQuiet = next?.change.kind === 'create';
  while (!isQuiet) {
    const { next } = yield* race({ next: take(userChanges), end: delay(QUIET_TIME) });
    isQuiet = !next;
  }
}

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** The service has refused a new list, and its form has closed. */
    'watchlist-refused': { name: string; codes: string[] };
  }
}

function* offerRefusedList(change: WatchlistChange) {
  if (change.kind !== 'create' || isInForm(change)) return;
  yield* call(() => Observable.notify('watchlist-refused', change));
}

const saveWatchlists = createChangeSaver({
  getQueue: ({ watchLists }: WatchlistsRoot) => watchLists,
  fetch: [fetchWatchlists],
  countTogether,
  wait: waitForQuiet,
  // Lists are saved as a whole, and may have been changed on another device.
  read: () => call(readLists, WatchListTabType.PrivateWatchlist),
  save: saveChanges,
  saveSuccess: saveWatchlistsSuccess,
  saveFail: saveWatchlistsFail,
  saveLater: saveWatchlistsLater,
  fail: offerRefusedList,
});

export function* watchlistsSaga() {
  const loads = createLoads();
  yield* takeEvery(fetchWatchlists, function* (action) {
    const held = yield* select(getHeldLists);
    // While there are no lists, nothing can be newer than the answer that is on its way.
    const question = Object.keys(held).length === 0 ? held : undefined;
    const run = (read: Read) => fetchWatchlistsWorker(read, action);
    yield* loads.start('watchlists', 'all', run, question);
  });
  yield* fork(saveWatchlists);
}
