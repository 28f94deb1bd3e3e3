import { createAction, createReducer } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import { record, required, text } from '@/utils/shape';

import { createRecordKind } from '../records/createRecordKind';
import { createItemChanges } from '../records/itemChanges';

/**
 * The codes that are saved for a report. They stand for its latest issue, whatever its current
 * name.
 */
export type ReportCodes = { packageShortCode: string; language: string };

export type ReportNameEntry = ReportCodes & {
  name: string;
  /** It is no longer published. */
  isClosed?: boolean;
};

/** A report from a list. */
export type ReportToSave = { PackageShortCode?: string; Language?: string; ReportName?: string };

export const reportCodesShape = record<ReportCodes>({
  packageShortCode: required(text),
  language: required(text),
});

export const getReportKey = ({ packageShortCode, language }: Partial<ReportCodes>) =>
  `${packageShortCode}-${language}`.toLowerCase();

export const getReportCategoryFromScreen = (screen?: string): string =>
  screen === 'profiles'
    ? AppConstants.PROFILE_BOOKMARK_FOLDER_NAME
    : AppConstants.REPORT_BOOKMARK_FOLDER_NAME;

export const savedReports = createRecordKind({
  name: 'reports',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-reports',
    editMode: 'bookmarks/report-edit-mode',
  },
  ...createItemChanges<ReportCodes, ReportToSave>({
    type: 'reportsBookmarks',
    folder: AppConstants.REPORT_BOOKMARK_FOLDER_NAME,
    item: reportCodesShape,
    getKey: getReportKey,
  }),
});

const inFolder = (report: ReportToSave, reportCategory: string) => ({
  payload: { report, reportCategory },
});

export const { fetch: fetchBookmarkedReports } = savedReports.actions;
export const addToBookmarkReports = createAction('bookmarks/add-report', inFolder);
export const removeBookmarkReport = createAction('bookmarks/remove-report', inFolder);
export const setOrderSavedReports = createAction<{
  orderedList: ReportCodes[];
  reportCategory: string;
}>('bookmark/set-reports-order');
/** Reports whose names were requested but not found are no longer published. */
export const setReportNames = createAction<{ asked: ReportCodes[]; found: ReportNameEntry[] }>(
  'bookmarks/set-report-names',
);

export type ReportListState = {
  /** The last known names, by the reports' keys. */
  names: Record<string, string>;
};

const initialState: ReportListState = { names: {} };

export const reportListReducer = createReducer(initialState, (builder) => {
  builder.addCase(setReportNames, ({ names }, { payload: { found } }) => {
    for (const entry of found) names[getReportKey(entry)] = entry.name;
  });
});

/** The keys of the saved reports that are no longer published. */
export const closedReportsReducer = createReducer<string[]>([], (builder) => {
  builder.addCase(setReportNames, (closed, { payload: { asked, found } }) => {
    const published = found.map(getReportKey);
    const keys = [...new Set([...closed, ...asked.map(getReportKey)])];
    return keys.filter((key) => !published.includes(key));
  });
});
