import { call, delay, put, race, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { getDocumentPlace } from '@/features/documents/documentPaths';
import { storeDocument } from '@/features/documents/handlers';
import { openListed } from '@/records/articles/listedArticles';
import { newsApi } from '@/records/articles/service';
import { getMainDocument, getReportKey } from '@/records/reports/reportHelpers';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import type { ReportRecord } from '@/records/reports/types';
import { isFileExist, removeFile } from '@/services/files/files';
import { CancelToken } from '@/services/http/apiClient';
import { isBusy, isDisconnected, isNoConnection } from '@/services/http/callEnd';
import { untilNextTry } from '@/services/untilNextTry';
import { trackDeleteBookmark, trackSavedReport } from '@/services/usage/bookmarkEvents';
import { isLoggedIn, isOfflineMode } from '@/store/user/selectors';
import { MINUTE } from '@/utils/durations';
import { getOwn } from '@/utils/getOwn';
import { readDate } from '@/utils/readDate';

import { addToBookmarkReports, getReportCategoryFromScreen } from '../slice';
import {
  getFavoriteReports,
  getFavoriteReportsList,
  getFavoriteReportsListNames,
  getValuesFavoriteReports,
} from './selectors';
import {
  addToFavoriteReports,
  deleteFavoriteReport,
  fetchFavoriteReports,
  fetchFavoriteReportsSuccess,
  fetchFavoriteReportsUpdate,
} from './slice';

/**
 * Files are large: where only they are cut or refused, as by a firewall, they are not asked for
 * without end.
 */
const MOST_TRIES = 6;

/** A copy that the line or the service has withheld is asked for again before the next look for new issues. */
const LONG_PAUSE = 5 * MINUTE;

/** The copy of a report is stored where the viewer looks for it. */
export const getCopyPath = (report: ReportRecord) => getDocumentPlace(getMainDocument(report)).path;

const hasCopy = (report: ReportRecord) => isFileExist({ fileName: getCopyPath(report) });

/**
 * Downloads the file of an issue, and makes it the one to read offline. It replaces a file of the
 * same name, since a new issue can have the id of the one before.
 */
function* keepCopy(issue: ReportRecord) {
  // With a cancel source, a large report is written directly to its file.
  yield* call(storeDocument, getMainDocument(issue), CancelToken.source());
  const isStillSaved = getOwn(yield* select(getFavoriteReports), getReportKey(issue));
  if (isStillSaved) yield* put(fetchFavoriteReportsSuccess(issue));
  else yield* call(removeFile, { fileName: getCopyPath(issue) });
}

function* fetchFavoriteReportsWorker({
  payload: { item, from },
}: ReturnType<typeof fetchFavoriteReports>) {
  yield* put(addToBookmarkReports(item, getReportCategoryFromScreen(from)));
  void trackSavedReport(item, from);
  try {
    yield* keepCopy(item);
  } catch {
    // The report stays saved, and an update tries the download again.
    const { ReportName, PackageShortCode, Language } = item;
    yield* put(fetchFavoriteReportsSuccess({ ReportName, PackageShortCode, Language }));
    yield* put(fetchFavoriteReportsUpdate());
  }
}

/**
 * Deletes every copy that no entry refers to any more, including those of older issues. A removal
 * is reported once, though both the card and the bookmarks request it.
 */
function* followRemovals() {
  const getPaths = (reports: ReportRecord[]) => reports.filter(({ Id }) => Id).map(getCopyPath);
  let known = yield* select(getValuesFavoriteReports);

  const changes = [fetchFavoriteReportsSuccess, deleteFavoriteReport, addToFavoriteReports];
  yield* takeEvery(changes, function* (action) {
    const before = known;
    known = yield* select(getValuesFavoriteReports);
    // A list of the bookmarks can be older than the last report that was saved.
    if (addToFavoriteReports.match(action)) return;
    if (known.length < before.length) void trackDeleteBookmark('report');
    const kept = getPaths(known);
    for (const fileName of getPaths(before)) {
      if (!kept.includes(fileName)) void removeFile({ fileName });
    }
  });
}

const getParams = (publication: readonly string[]) => ({
  query: '',
  page: 1,
  pageSize: 200,
  filters: { contentType: ['Reports'], subject: [], region: [], commodity: [], publication },
  subjectType: '',
  // The copy is that of the file which a press on the report opens in the lists.
  groupBy: 'publication' as const,
});

let ownSearches = 0;

/** A search by the update itself, which deals with the new issues that it finds. */
async function search<Page>(ask: () => Promise<Page>): Promise<Page> {
  ownSearches += 1;
  try {
    return await ask();
  } finally {
    ownSearches -= 1;
  }
}

/** The newest issue of a saved report, from the search for all reports or from one of its own. */
async function findIssue(saved: ReportRecord, found: readonly ReportRecord[]) {
  const isSame = (issue: ReportRecord) => getReportKey(issue) === getReportKey(saved);
  const issue = found.find(isSame);
  if (issue || !saved.ReportName) return issue;

  const { filters, ...params } = getParams([saved.ReportName]);
  const period = saved.CoverDate ?? new Date().toISOString();
  const page = await search(() =>
    newsApi.getSearchReports({ ...params, filters: { ...filters, period } }),
  );
  return sanitizeReportsData(page).Items.find(isSame);
}

/** The line or the service has failed, and not what was asked of it. */
const isWithheld = (error: unknown) => isNoConnection(error) || isBusy(error);

/** Returns why files did not come that are worth asking for again. */
function* updateFavoriteReportsWorker() {
  const failures: unknown[] = [];
  const names = yield* select(getFavoriteReportsListNames);
  if (names.length === 0) return failures;
  const page = yield* call(() => search(() => newsApi.getAllNews(getParams(names))));
  const { Items } = sanitizeReportsData(page);

  for (const saved of yield* select(getValuesFavoriteReports)) {
    const issue = yield* call(findIssue, saved, Items);
    if (!issue) continue;
    try {
      // The system may have deleted the copy to free space.
      if (issue.CoverDate === saved.CoverDate && (yield* call(hasCopy, saved))) continue;
      yield* keepCopy(issue);
    } catch (error) {
      // The older copy stays, and the next run tries again.
      if (isWithheld(error)) failures.push(error);
    }
  }
  return failures;
}

/** Waits until the bookmarks contain a report that the last update did not know. */
function* untilNewReports(known: readonly string[]) {
  const isNew = (report: ReportRecord) => !report.Id && !known.includes(getReportKey(report));
  while (!(yield* select(getValuesFavoriteReports)).some(isNew)) yield* take(addToFavoriteReports);
}

function* fetchFavoriteReportsUpdateWorker() {
  let tries = 0;
  while ((yield* select(isLoggedIn)) && !(yield* select(isOfflineMode))) {
    const known = yield* select(getFavoriteReportsList);
    let failures: unknown[];
    let mustRepeat: boolean;
    try {
      failures = yield* updateFavoriteReportsWorker();
      const isSoon = failures.some((error) => isDisconnected(error) || isBusy(error));
      mustRepeat = isSoon && tries < MOST_TRIES;
    } catch (error) {
      // The user does not wait for this, and the next run tries again.
      failures = [error].filter(isWithheld);
      mustRepeat = isNoConnection(error) || (isBusy(error) && tries < MOST_TRIES);
    }
    if (mustRepeat) {
      tries = yield* untilNextTry(tries);
    } else {
      // After a long pause, one further try is enough.
      tries = failures.length > 0 ? MOST_TRIES : 0;
      const pause = tries > 0 ? LONG_PAUSE : AppConstants.TIME_UPDATE_REPORTS;
      yield* race([delay(pause), call(untilNewReports, known)]);
    }
  }
}

/** Whoever has seen a new issue of a saved report in a list expects to find it offline. */
function* followNewIssues() {
  const followed = new Set<string>();
  yield* takeEvery(openListed(), function* (items) {
    if (ownSearches > 0) return;
    const saved = yield* select(getFavoriteReports);
    const issues = items.filter((issue) => {
      const held = getOwn(saved, getReportKey(issue))?.item?.CoverDate;
      return held && issue.CoverDate && readDate(issue.CoverDate) > readDate(held);
    });
    const isKnown = issues.every(({ Id }) => followed.has(Id));
    for (const { Id } of issues) followed.add(Id);
    if (!isKnown) yield* put(fetchFavoriteReportsUpdate());
  });
}

export function* favoriteReportsSaga() {
  yield* followRemovals();
  yield* followNewIssues();
  yield* takeEvery(fetchFavoriteReports, fetchFavoriteReportsWorker);
  yield* takeLatest(fetchFavoriteReportsUpdate, fetchFavoriteReportsUpdateWorker);
}
