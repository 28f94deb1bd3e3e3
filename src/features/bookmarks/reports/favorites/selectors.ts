import { createSelector } from 'reselect';

import { getReportKey } from '@/records/reports/reportHelpers';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import type { FavoriteReportEntry } from './slice';

export type FavoriteReportsRoot = RootWith<'favoriteReports'>;

const noEntry: Partial<FavoriteReportEntry> = {};

export const getFavoriteReports = ({ favoriteReports }: FavoriteReportsRoot) => favoriteReports;

export const getValuesFavoriteReports = createSelector([getFavoriteReports], (entries) =>
  Object.values(entries).flatMap(({ item, isShowOffline }) => (isShowOffline && item) || []),
);

/** The keys of the reports that can be read offline. */
export const getFavoriteReportsList = createSelector([getValuesFavoriteReports], (reports) =>
  reports.map(getReportKey),
);

export const getFavoriteReportsListNames = createSelector([getValuesFavoriteReports], (reports) =>
  reports.flatMap(({ ReportName }) => ReportName || []),
);

export const getFavoriteReportByUniqueId =
  ({ packageShortCode, language }: { packageShortCode?: string; language?: string }) =>
  ({ favoriteReports }: FavoriteReportsRoot) =>
    getOwn(
      favoriteReports,
      getReportKey({ PackageShortCode: packageShortCode, Language: language }),
    ) ?? noEntry;

/** The names of the reports that were saved in a research list, or of all others. */
export const getFavoriteList = (isAnalytics: boolean) =>
  createSelector([getFavoriteReports], (entries) =>
    Object.values(entries)
      .filter(({ isAnalyticsReport }) => isAnalyticsReport === isAnalytics)
      .map(({ item }) => item?.ReportName ?? ''),
  );
