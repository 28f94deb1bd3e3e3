import { createAction, createReducer } from '@reduxjs/toolkit';

import { getReportKey } from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';
import type { ReportName } from '@/records/search/types';
import { logout } from '@/store/user/slice';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

export type FavoriteReportEntry = {
  /** The issue that is stored on the device; null while the first one is being downloaded. */
  item: ReportRecord | null;
  isLoading: boolean;
  /** It was saved in a list of research reports. */
  isAnalyticsReport: boolean;
  isShowOffline: boolean;
};

/** The saved reports by their keys. */
export type FavoriteReportsState = Record<string, FavoriteReportEntry>;

declare module '@/store/slices' {
  interface Slices {
    favoriteReports: FavoriteReportsState;
  }
}

type SavedReports = {
  bookmarkReports?: readonly ReportName[];
  bookmarkProfiles?: readonly ReportName[];
  savedReports?: unknown;
};

/** `from` is the list in which the user has pressed, and `params` has its id. */
const prepareChange = (item: ReportRecord, from = 'reports', params: { id?: string } = {}) => ({
  payload: { item, from, params },
});

export const fetchFavoriteReports = createAction(
  'favoriteReports/fetch-favorite-reports',
  prepareChange,
);
export const fetchFavoriteReportsSuccess = createAction(
  'favoriteReports/fetch-favorite-reports-success',
  (item: ReportRecord, isShowOffline: boolean = true) => ({ payload: { item, isShowOffline } }),
);
/** Updates the entries to match the bookmarks at the service. */
export const addToFavoriteReports = createAction<SavedReports>(
  'favoriteReports/add-to-favorite-reports',
);
export const deleteFavoriteReport = createAction(
  'favoriteReports/delete-favorite-report',
  prepareChange,
);
export const fetchFavoriteReportsUpdate = createAction(
  'favoriteReports/fetch-favorite-reports-update',
  (options: { silent?: boolean } = {}) => ({ payload: { silent: Boolean(options.silent) } }),
);

const initialState: FavoriteReportsState = {};

const keepEntries = (
  entries: FavoriteReportsState,
  isKept: (entry: FavoriteReportEntry) => boolean,
) => Object.fromEntries(Object.entries(entries).filter(([, entry]) => isKept(entry)));

export const favoriteReportsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(fetchFavoriteReports, (entries, { payload: { item, from } }) => {
      entries[getReportKey(item)] = {
        item: null,
        isLoading: true,
        isAnalyticsReport: from === 'analyticsReports',
        isShowOffline: true,
      };
    })
    .addCase(fetchFavoriteReportsSuccess, (entries, { payload }) => {
      const entry = getOwn(entries, getReportKey(payload.item));
      if (entry) write(entry, { ...payload, isLoading: false });
    })
    .addCase(addToFavoriteReports, (entries, { payload }) => {
      const { bookmarkReports = [], bookmarkProfiles = [] } = payload;
      // A report is only bookmarked after its copy has been downloaded.
      const rebuilt = keepEntries(entries, ({ isLoading }) => isLoading);
      for (const { name, packageShortCode, language } of [
        ...bookmarkReports,
        ...bookmarkProfiles,
      ]) {
        const named = { PackageShortCode: packageShortCode, Language: language };
        const key = getReportKey(named);
        const known = getOwn(entries, key);
        rebuilt[key] ??= {
          // Only the complete record leads to the copy.
          item: known?.item?.Id ? known.item : { ReportName: name ?? '', ...named },
          isLoading: false,
          isAnalyticsReport: known?.isAnalyticsReport ?? false,
          isShowOffline: true,
        };
      }
      return rebuilt;
    })
    .addCase(deleteFavoriteReport, (entries, { payload: { item } }) => {
      delete entries[getReportKey(item)];
    })
    .addCase(logout, (entries) => keepEntries(entries, ({ isLoading }) => !isLoading)),
);
