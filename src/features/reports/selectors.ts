import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { createListSelectors } from './listState';
import { getMarketReports, initialReportList } from './slice';
import type { ListPlace } from './types';

export type ReportsRoot = RootWith<
  'reports' | 'templateReports' | 'analyticsReports' | 'archiveReports'
>;

type UniqueId = { packageShortCode?: string; language?: string };

/** The list of one report type, or of all. */
export const createReportsSelectors = (reportType?: string) =>
  createListSelectors(
    createSelector([({ reports }: ReportsRoot) => reports], (lists) =>
      getMarketReports(lists, reportType),
    ),
  );

const { marketReports, researchReports } = AppConstants.REPORT_TYPE;

/** The id of the main file of a listed report; empty when no list holds it. */
export const getReportId =
  ({ packageShortCode, language }: UniqueId) =>
  ({ reports }: ReportsRoot) =>
    [marketReports, researchReports, '']
      .flatMap((name) => getOwn(reports, name)?.data ?? [])
      .find(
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
