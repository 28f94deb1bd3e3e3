import { call, fork, put, select, takeLatest } from 'typed-redux-saga';

import { ContentType } from '@/constants/contentEnums';
import { Observable } from '@/hub/Observable';
import { createChangeSaver } from '@/services/createChangeSaver';
import { asFailedList, isNotFound, MissingRecordError } from '@/services/http/callEnd';
import { withNotice } from '@/services/http/withNotice';
import { trackDeleteBookmark, trackSavedItem } from '@/services/usage/bookmarkEvents';
import { isInForm } from '@/store/untilKept';

import { savedChartsSaga } from './charts/effects';
import { keepCopy, keepMissingCopies, savedCopiesSaga } from './copies';
import { savedDashboardsSaga } from './dashboards/effects';
import { savedDocumentsSaga } from './documents/effects';
import {
  applyChange,
  type BookmarkChange,
  type BookmarkFolder,
  isFolder,
  type SavedArticle,
} from './folders';
import { savedMapsSaga } from './maps/effects';
import { savedReportsSaga } from './reports/effects';
import { savedSearchesSaga } from './searches/effects';
import { type BookmarksRoot, getWatchBffData } from './selectors';
import { bookmarksApi } from './service';
import type { BookmarksRecord } from './shapes';
import {
  emptyBookmarksRecord,
  fetchBookmarks,
  fetchBookmarksFail,
  fetchBookmarksSuccess,
  saveBookmarksFail,
  saveBookmarksLater,
  saveBookmarksSuccess,
} from './slice';
import { savedWorkspacesSaga } from './workspaces/effects';

const isPlain = ({ configKey }: BookmarksRecord) => Object.keys(configKey).length === 0;

/** The service may answer "not found" for a user who has no record. */
const readAnyRecords = () =>
  bookmarksApi.getBookmarks().catch((error: unknown): BookmarksRecord[] => {
    if (isNotFound(error)) return [];
    throw error;
  });

const holdsRecord = (state: BookmarksRoot) => Boolean(getWatchBffData(state)?.id);

/**
 * Reads once more first, since the record may have been created meanwhile. Whoever holds one has it
 * still, so that a second "not found" is a failure.
 */
async function makeRecord(isHeld: boolean): Promise<BookmarksRecord[]> {
  const records = await (isHeld ? bookmarksApi.getBookmarks() : readAnyRecords());
  if (records.some(isPlain)) return records;
  await bookmarksApi.createBookmarks();
  return bookmarksApi.getBookmarks();
}

/**
 * If a load and a change both find no record, they create one together: a second record could hide
 * the first.
 */
let making: Promise<BookmarksRecord[]> | undefined;

/** The record of the user's lists. It is created if there is none. */
async function readRecord(
  read: () => Promise<BookmarksRecord[]>,
  isHeld: boolean,
): Promise<BookmarksRecord> {
  let records = await read();
  if (!records.some(isPlain)) {
    making ??= makeRecord(isHeld).finally(() => (making = undefined));
    records = await making;
  }
  const [record] = records;
  if (!record) throw new Error('The service keeps no bookmarks');
  return record;
}

function* fetchBookmarksWorker({ payload }: ReturnType<typeof fetchBookmarks>) {
  const before = yield* select(getWatchBffData);
  const isHeld = yield* select(holdsRecord);
  let record = emptyBookmarksRecord;
  try {
    record = yield* call(readRecord, bookmarksApi.getBookmarks, isHeld);
  } catch (error) {
    if (isHeld || !isNotFound(error)) {
      const failure = asFailedList(error);
      yield* put(fetchBookmarksFail(payload.silent ? withNotice(failure, false) : failure));
      return;
    }
  }
  // Changes that were saved meanwhile are newer than this answer.
  if ((yield* select(getWatchBffData)) !== before) return;
  yield* put(fetchBookmarksSuccess(record));
  // Silent loads are the app's regular syncs.
  if (payload.silent) yield* put(keepMissingCopies());
}

function* readLatestRecord() {
  const record = yield* call(readRecord, readAnyRecords, yield* select(holdsRecord));
  yield* put(fetchBookmarksSuccess(record));
  return record;
}

/** After a lost answer the list may have its new name already. */
const isRenamedInVain = (folders: readonly BookmarkFolder[], change: BookmarkChange) =>
  change.kind === 'rename-list' && !folders.some(({ category }) => category.name === change.name);

function* saveChange([change]: readonly BookmarkChange[], record: BookmarksRecord) {
  if (!change) return;
  const entries = record.payload.bookmarks ?? [];
  const folders = entries.filter(isFolder);
  const changed = applyChange(folders, change);
  // Another device has deleted the list.
  if (isRenamedInVain(changed, change)) throw new MissingRecordError();
  if (changed === folders) return;
  const bookmarks = [...changed, ...entries.filter((entry) => !isFolder(entry))];
  const payload = { ...record.payload, bookmarks };
  yield* call(bookmarksApi.updateListBookmarks, record.id, payload);
  yield* put(fetchBookmarksSuccess({ ...record, payload }));
}

function* finishChange(change: BookmarkChange) {
  if (change.kind === 'remove-from-all') void trackDeleteBookmark('article');
  if (change.kind === 'assign' || !('article' in change) || !change.article) return;

  const { article, location, locationName } = change;
  void trackSavedItem({
    bookmark_type: 'article',
    location,
    location_name: locationName,
    article_id: article.Id,
    title: article.Headline,
    published_date: article.UpdatedDate,
  });
  if (location !== ContentType.Spotlight) yield* keepCopy(article.Id, change);
}

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** The service has refused a new list, perhaps with its first article, and its form has closed. */
    'bookmark-list-refused': { name: string; article?: SavedArticle };
  }
}

function* offerRefusedList(change: BookmarkChange) {
  if (change.kind !== 'create-list' || isInForm(change)) return;
  const { name, article } = change;
  yield* call(() => Observable.notify('bookmark-list-refused', { name, article }));
}

export function* bookmarksSaga() {
  yield* takeLatest(fetchBookmarks, fetchBookmarksWorker);
  yield* fork(
    createChangeSaver({
      getQueue: ({ bookmarks }: BookmarksRoot) => bookmarks,
      fetch: [fetchBookmarks],
      // The record is written as a whole, and another device may have changed it a moment ago.
      read: readLatestRecord,
      save: saveChange,
      saveSuccess: saveBookmarksSuccess,
      saveFail: saveBookmarksFail,
      saveLater: saveBookmarksLater,
      finish: finishChange,
      fail: offerRefusedList,
    }),
  );
  yield* fork(savedCopiesSaga);
  yield* fork(savedReportsSaga);
  yield* fork(savedSearchesSaga);
  yield* fork(savedMapsSaga);
  yield* fork(savedChartsSaga);
  yield* fork(savedDashboardsSaga);
  yield* fork(savedWorkspacesSaga);
  yield* fork(savedDocumentsSaga);
}
