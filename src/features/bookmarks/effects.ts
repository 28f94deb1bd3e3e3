import axios from 'axios';
import { call, fork, put, select, takeLatest } from 'typed-redux-saga';

import { ContentType, NewsTab } from '@/constants/contentEnums';
import { fetchArticle } from '@/features/article/newsDetails';
import { createChangeSaver } from '@/services/createChangeSaver';
import { withNotice } from '@/services/http/withNotice';
import { trackDeleteBookmark, trackSavedItem } from '@/services/usage/bookmarkEvents';
import { getBookmarksLastFetchDate } from '@/store/lastFetchDates/selectors';

import { savedChartsSaga } from './charts/effects';
import { savedDashboardsSaga } from './dashboards/effects';
import { savedDocumentsSaga } from './documents/effects';
import { applyChange, type BookmarkChange, isFolder } from './folders';
import { savedMapsSaga } from './maps/effects';
import { FRESH_TIME } from './records/keepRecords';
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
  saveBookmarksSuccess,
} from './slice';
import { savedWorkspacesSaga } from './workspaces/effects';

const isPlain = ({ configKey }: BookmarksRecord) => Object.keys(configKey).length === 0;

/** Looks once more first: another reader may have made it since the answer that lacked it. */
async function makeRecord(): Promise<BookmarksRecord[]> {
  const records = await bookmarksApi.getBookmarks();
  if (records.some(isPlain)) return records;
  await bookmarksApi.createBookmarks();
  return bookmarksApi.getBookmarks();
}

/** A load and a change that both find no record make one together: a second could hide the first. */
let making: Promise<BookmarksRecord[]> | undefined;

/** The record of the user's lists, which is made when there is none. */
async function readRecord(): Promise<BookmarksRecord> {
  let records = await bookmarksApi.getBookmarks();
  if (!records.some(isPlain)) {
    making ??= makeRecord().finally(() => (making = undefined));
    records = await making;
  }
  const [record] = records;
  if (!record) throw new Error('The service keeps no bookmarks');
  return record;
}

export function* fetchBookmarksWorker({ payload }: ReturnType<typeof fetchBookmarks>) {
  const before = yield* select(getWatchBffData);
  try {
    const record = yield* call(readRecord);
    // What was saved in the meantime is newer than this answer.
    if ((yield* select(getWatchBffData)) === before) yield* put(fetchBookmarksSuccess(record));
  } catch (error) {
    if (axios.isAxiosError(error) && error.response?.status === 404) {
      yield* put(fetchBookmarksSuccess(emptyBookmarksRecord));
    } else {
      yield* put(fetchBookmarksFail(payload.silent ? withNotice(error, false) : error));
    }
  }
}

/** Changes are made on the latest lists, since they are written back whole. */
function* getLatestRecord() {
  const held = yield* select(getWatchBffData);
  const age = Date.now() - (yield* select(getBookmarksLastFetchDate));
  if (held?.id && age < FRESH_TIME) return held;
  const record = yield* call(readRecord);
  yield* put(fetchBookmarksSuccess(record));
  return record;
}

function* saveChange([change]: readonly BookmarkChange[]) {
  if (!change) return;
  const record = yield* call(getLatestRecord);
  const entries = record.payload.bookmarks ?? [];
  const folders = entries.filter(isFolder);
  const changed = applyChange(folders, change);
  if (changed === folders) return;
  const bookmarks = [...changed, ...entries.filter((entry) => !isFolder(entry))];
  const payload = { ...record.payload, bookmarks };
  yield* call(bookmarksApi.updateListBookmarks, record.id, payload);
  yield* put(fetchBookmarksSuccess({ ...record, payload }));
}

function* finishChange(change: BookmarkChange) {
  if (change.kind === 'remove-from-all') void trackDeleteBookmark('article');
  if (change.kind !== 'add') return;

  const { article, location, locationName } = change;
  void trackSavedItem({
    bookmark_type: 'article',
    location,
    location_name: locationName,
    article_id: article.Id,
    title: article.Headline,
    published_date: article.UpdatedDate,
  });
  // So that it can be read without a connection.
  if (location !== ContentType.Spotlight) {
    yield* put(
      fetchArticle(article.Id, NewsTab.AllNews, location, locationName, false, true, 'download'),
    );
  }
}

const saveChanges = createChangeSaver({
  getQueue: ({ bookmarks }: BookmarksRoot) => bookmarks,
  fetch: fetchBookmarks,
  fetchSuccess: fetchBookmarksSuccess,
  save: saveChange,
  saveSuccess: saveBookmarksSuccess,
  saveFail: saveBookmarksFail,
  finish: finishChange,
});

export function* bookmarksSaga() {
  yield* takeLatest(fetchBookmarks, fetchBookmarksWorker);
  yield* fork(saveChanges);
  yield* fork(savedReportsSaga);
  yield* fork(savedSearchesSaga);
  yield* fork(savedMapsSaga);
  yield* fork(savedChartsSaga);
  yield* fork(savedDashboardsSaga);
  yield* fork(savedWorkspacesSaga);
  yield* fork(savedDocumentsSaga);
}
