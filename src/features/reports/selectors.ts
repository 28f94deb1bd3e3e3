import { isProfilesDataType } from '@/records/reports/reportHelpers';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { createListSelectors } from './listState';
import { initialReportList } from './slice';
import type { ListPlace } from './types';

export type ReportsRoot = RootWith<
  'reports' | 'templateReports' | 'analyticsReports' | 'archiveReports'
>;

type UniqueId = { packageShortCode?: string; language?: string };

export const reportsSelectors = createListSelectors(({ reports }: ReportsRoot) => reports);

/** Whether the list holds reports of this kind, or will do so after its load. */
export const isListOf =
  (reportType?: string) =>
  ({ reports }: ReportsRoot) =>
    reports.reportType === reportType;

/** The list for a screen of one kind. It is empty as long as it holds reports of another. */
export const createReportsSelectors = (reportType?: string) =>
  createListSelectors((state: ReportsRoot) =>
    isListOf(reportType)(state) ? state.reports : initialReportList,
  );

/** The id of the main file of a listed report; empty when the list does not hold it. */
export const getReportId =
  ({ packageShortCode, language }: UniqueId) =>
  ({ reports }: ReportsRoot) =>
    reports.data.find(
      (report) => report.PackageShortCode === packageShortCode && report.Language === language,
    )?.PublicationGrouping?.[0]?.Id ?? '';

export const templateReportsSelectors = createListSelectors(
  ({ templateReports }: ReportsRoot) => templateReports,
);

/** A list that has never been opened is empty and idle. */
export const getStatusById =
  (dataType = '') =>
  ({ analyticsReports }: ReportsRoot) =>
    getOwn(analyticsReports, dataType) ?? initialReportList;

export const createAnalyticsReportsSelectors = (dataType: string) =>
  createListSelectors(getStatusById(dataType));

export const archiveReportsSelectors = createListSelectors(
  ({ archiveReports }: ReportsRoot) => archiveReports,
);

export const getSelectedArchiveItem = ({ archiveReports }: ReportsRoot) =>
  archiveReports.selectedArchiveItem;

/** Lists of the research page and of profiles pass their filters on to an archive. */
export const isResearchOrProfiles = ({ isFromAnalyticsResearch = false, dataType }: ListPlace) =>
  isFromAnalyticsResearch || isProfilesDataType(dataType);

export const getArchiveFilters = (place: ListPlace) => (state: ReportsRoot) =>
  isResearchOrProfiles(place) && !state.archiveReports.hasOwnFilters
    ? getStatusById(place.dataType)(state).filters
    : state.archiveReports.filters;

export const getArchiveFacetFilters = (place: ListPlace) => (state: ReportsRoot) =>
  (isResearchOrProfiles(place) ? getStatusById(place.dataType)(state) : state.archiveReports)
    .facetFilters;
