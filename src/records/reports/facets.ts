import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import type { Facet, SearchFilters } from '@/constants/filters';
import { MAIN_ROUTES } from '@/hub/names';
import { getOwn } from '@/utils/getOwn';
import { isRecord } from '@/utils/shape';

import { isProfilesDataType } from './reportHelpers';

/** What the service's facets are called in the app; chosen values are kept under these names. */
export const marketReportsFacets = {
  commodity: 'Commodity',
  geography: 'Geography',
  publication: 'Report Name',
  sector: 'Key Sector',
  subjectArea: 'Topics',
  reportType: 'Report Type',
  frequency: 'Frequency',
  fileType: 'File Type',
} as const;

/** The facets that the filter of a reports widget offers, in its order. */
export const reportsFacetFilters = [
  'subjectArea',
  'commodity',
  'geography',
  'publication',
  'sector',
  'frequency',
] as const;

export const staticFileTypesInReports: Facet = {
  Name: marketReportsFacets.fileType,
  Values: ['PDF', 'XLSX'].map((Value) => ({ Value, Count: 0, Child: [] })),
};

const RESEARCH_AND_OUTLOOKS = 'Research Reports & Outlooks';

export const REPORTS_REPORT_TYPE = [RESEARCH_AND_OUTLOOKS, 'Market Reports'].map((Name) => ({
  Name,
  Child: [],
}));
export const PROFILE_REPORT_TYPE = ['Company Profile', 'Market Profile'].map((Name) => ({
  Name,
  Child: [],
}));

/** The `reportType` of the profiles among the search results. */
export const PROFILES_REPORT_TYPE = 'profiles';

export const initMarketReportsFilters: SearchFilters = {
  period: AppConstants.DEFAULT_NEWS_PERIOD,
  custom: { showFavorite: false },
  filterType: [],
};

/** Whether "Saved Reports Only" is on in the `custom` value of a list's filters. */
export const isShowFavorite = (custom: unknown) => isRecord(custom) && custom.showFavorite === true;

/** The sheet keeps choices under a facet's `Name`, so facets are renamed before they are stored. */
export const renameFacets = (
  facets: readonly Facet[],
  names: Readonly<Record<string, string>> = marketReportsFacets,
): Facet[] =>
  facets.map((facet) => ({ ...facet, Name: getOwn(names, facet.Name ?? '') ?? facet.Name }));

export const appendReportsForProfile = (names: readonly string[] = []) =>
  names.map((name) => `${name} Reports`);

const profileNames = PROFILE_REPORT_TYPE.map(({ Name }) => Name);

/** The content type that a "Report Type" of a widget's filter stands for. */
export function reportTypeMapping(name: string): string {
  if (name === RESEARCH_AND_OUTLOOKS) return ContentType.ResearchReports;
  return profileNames.includes(name) ? `${name} Reports` : name;
}

export function fileTypeMapping(fileType: string): string {
  if (fileType === 'PDF') return AppConstants.APPLICATION_PDF;
  return fileType === 'XLSX' ? AppConstants.APPLICATION_XLSX : fileType;
}

/** What a list of reports searches for. */
export function getReportsContentType(
  { filterType = [] }: SearchFilters,
  mainRoute = '',
  dataType = '',
  reportType?: string,
  profilesEnabled = false,
): string[] {
  const { marketReports, researchReports } = AppConstants.REPORT_TYPE;
  const profiles = appendReportsForProfile(profileNames);

  if (reportType === marketReports || reportType === researchReports) return [reportType];
  if (isProfilesDataType(dataType) || reportType === PROFILES_REPORT_TYPE) return profiles;
  if (mainRoute === MAIN_ROUTES.AnalyticsReports) {
    return [researchReports, ...(dataType.includes('Topics') && profilesEnabled ? profiles : [])];
  }
  const [researchFilter, marketFilter] = AppConstants.DEFAULT_REPORT_TYPES;
  if (filterType.length === 1 && filterType[0] === marketFilter) return [marketReports];
  if (filterType.length === 1 && filterType[0] === researchFilter) return [researchReports];
  return ['Reports'];
}
