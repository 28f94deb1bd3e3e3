import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import { getOwn } from '@/utils/getOwn';

import type { KindRoot } from '../records/createRecordKind';
import {
  getReportKey,
  type ReportCodes,
  type ReportListState,
  type ReportNameEntry,
  savedReports,
} from './slice';

type Root = KindRoot<'reports'> &
  KindRoot<'reportList', ReportListState> &
  KindRoot<'closedReports', string[]>;

const getNames = ({ bookmarks }: Root) => bookmarks.kinds.reportList.names;
const getClosedKeys = ({ bookmarks }: Root) => bookmarks.kinds.closedReports;

/** A report is listed once its name has been asked for. */
const createFolderSelector = (folder: string) =>
  createSelector(
    [(state: Root) => savedReports.selectors.getItems(state, folder), getNames, getClosedKeys],
    (items, names, closed): ReportNameEntry[] =>
      items.flatMap(({ packageShortCode, language }) => {
        const key = getReportKey({ packageShortCode, language });
        const isClosed = closed.includes(key);
        const name = getOwn(names, key) ?? (isClosed ? packageShortCode : undefined);
        return name === undefined ? [] : [{ packageShortCode, language, name, isClosed }];
      }),
  );

export const getBookmarkReports = createFolderSelector(AppConstants.REPORT_BOOKMARK_FOLDER_NAME);
export const getBookmarkProfiles = createFolderSelector(AppConstants.PROFILE_BOOKMARK_FOLDER_NAME);

const getReportsByKey = createSelector(
  [getBookmarkReports, getBookmarkProfiles],
  (reports, profiles) => new Map([...reports, ...profiles].map((one) => [getReportKey(one), one])),
);

/** The saved reports and profiles, each once. */
export const getValuesBookmarkReports = createSelector([getReportsByKey], (reports) => [
  ...reports.values(),
]);

export const getBookmarkedReportByUniqueId = (report: Partial<ReportCodes>) => (state: Root) =>
  getReportsByKey(state).get(getReportKey(report));
