import { call, put, select, takeEvery } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { BOOKMARKS_TABS } from '@/hub/names';
import { searchApi } from '@/records/search/service';
import type { ReportName } from '@/records/search/types';
import { anything, isRecord, list } from '@/utils/shape';

import { tellAdded, tellRemoved } from '../notices';
import { editFolder, type ItemRecord, toShownRecord } from '../records/itemRecords';
import { keepRecords } from '../records/keepRecords';
import { reportRefusals } from '../records/reportRefusals';
import { addToFavoriteReports, deleteFavoriteReport } from './favorites/slice';
import {
  getBookmarkedReportByUniqueId,
  getBookmarkProfiles,
  getBookmarkReports,
} from './selectors';
import {
  addToBookmarkReports,
  getReportKey,
  removeBookmarkReport,
  type ReportCodes,
  reportCodesShape,
  type ReportNameEntry,
  type ReportToSave,
  savedReports,
  setOrderSavedReports,
  setReportNames,
} from './slice';

const { change, saved, refused, fetchSuccess } = savedReports.actions;
const folders = [
  AppConstants.REPORT_BOOKMARK_FOLDER_NAME,
  AppConstants.PROFILE_BOOKMARK_FOLDER_NAME,
];

const toCodes = ({ PackageShortCode, Language }: ReportToSave) =>
  reportCodesShape.read({ packageShortCode: PackageShortCode, language: Language });

const toEntries = (answer: ReportName[]) =>
  answer.flatMap(({ name, packageShortCode, language }) =>
    name && packageShortCode && language ? [{ name, packageShortCode, language }] : [],
  );

/** Other clients save only the name of a report. */
const getBareName = (item: unknown) =>
  isRecord(item) && typeof item.name === 'string' && !(item.packageShortCode && item.language)
    ? item.name
    : undefined;

/**
 * The codes that were found are stored with the items, because later changes identify a report by
 * them.
 */
function* getReportsWithPackageCodes(items: unknown[]) {
  const names = items.flatMap((item) => getBareName(item) ?? []);
  if (names.length === 0) return items;
  const found = toEntries(yield* call(searchApi.getPackageShortCodesByReportName, names));
  return items.map((item) => {
    const entry = found.find(({ name }) => name === getBareName(item));
    if (!entry || !isRecord(item)) return item;
    return { ...item, packageShortCode: entry.packageShortCode, language: entry.language };
  });
}

function* loadNames(asked: ReportCodes[]) {
  if (asked.length === 0) return;
  const codes = asked.map((one) => ({
    PackageShortCode: one.packageShortCode,
    Language: one.language,
  }));
  const found = toEntries(yield* call(searchApi.getReportNamesByPackageShortCode, codes));
  yield* put(setReportNames({ asked, found }));
}

function* completeRecords([first, ...others]: ItemRecord[]) {
  if (!first) return [];
  const stored = toShownRecord(first, anything).payload.bookmarks;
  let completed = first;
  for (const name of folders) {
    const folder = stored.find(({ category }) => category.name === name);
    if (!folder?.category.items.length) continue;
    const items = yield* getReportsWithPackageCodes(folder.category.items);
    completed = editFolder(completed, { name }, () => items) ?? completed;
    yield* loadNames(list(reportCodesShape).read(items) ?? []);
  }
  return [completed, ...others];
}

function* addReport({ payload }: ReturnType<typeof addToBookmarkReports>) {
  const { report, reportCategory: folder } = payload;
  const item = toCodes(report);
  if (!item) return;
  const name = report.ReportName ?? item.packageShortCode;
  yield* put(setReportNames({ asked: [], found: [{ ...item, name }] }));
  yield* put(change({ kind: 'add', folder, item, about: report }));
}

function* removeReport({ payload }: ReturnType<typeof removeBookmarkReport>) {
  const { report, reportCategory } = payload;
  const key = getReportKey(toCodes(report) ?? {});
  // The mark of a card stands for both folders, so pressing it removes the report from whichever
  // has it.
  for (const folder of [reportCategory, ...folders]) {
    const items = yield* select(savedReports.selectors.getItems, folder);
    if (!items.map(getReportKey).includes(key)) continue;
    yield* put(change({ kind: 'remove', folder, key, about: report }));
    return;
  }
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (payload.kind === 'add') {
    yield* tellAdded('bookmarks.report.addToBookmarkReports', BOOKMARKS_TABS.REPORTS, {
      type: 'secondary',
      keepsStack: true,
    });
    try {
      yield* loadNames(list(reportCodesShape).read([payload.item]) ?? []);
    } catch {
      // The report is saved, and shown under the name on its card until the next load.
    }
  } else if (payload.kind === 'remove') {
    tellRemoved('bookmarks.report.removeBookmarkReport');
    // The user may have saved it again while this change waited for a connection.
    const isSavedAgain = yield* select(getBookmarkedReportByUniqueId(toCodes(payload.about) ?? {}));
    if (!isSavedAgain) yield* put(deleteFavoriteReport(payload.about));
  }
}

/** Keeps copies on the device of those reports that are saved, on whatever device that was done. */
function* updateFavoriteReports() {
  const isPublished = ({ isClosed }: ReportNameEntry) => !isClosed;
  const bookmarkReports = (yield* select(getBookmarkReports)).filter(isPublished);
  const bookmarkProfiles = (yield* select(getBookmarkProfiles)).filter(isPublished);
  yield* put(addToFavoriteReports({ bookmarkReports, bookmarkProfiles }));
}

export function* savedReportsSaga() {
  yield* keepRecords(savedReports, { complete: completeRecords });
  yield* reportRefusals(savedReports, { tellsOfOrder: false });
  yield* takeEvery(addToBookmarkReports, addReport);
  yield* takeEvery(removeBookmarkReport, removeReport);
  yield* takeEvery(setOrderSavedReports, function* ({ payload: { orderedList, reportCategory } }) {
    const keys = orderedList.map(getReportKey);
    yield* put(change({ kind: 'sort', folder: reportCategory, keys }));
  });
  yield* takeEvery([fetchSuccess, refused], updateFavoriteReports);
  yield* takeEvery(saved, finishChange);
}
