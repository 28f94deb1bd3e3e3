import type { DatePair } from '@/constants/datePeriod';
import type { Facet, FacetValue } from '@/constants/filters';
import {
  getSelection,
  narrowsFacet,
  toOptions,
  toWidgetFacet,
} from '@/features/workspace/filters/facets';
import { getFiveYearsTimePeriod, getCustomRange } from '@/features/workspace/filters/periodValues';
import { readOptionValues } from '@/features/workspace/filters/savedValues';
import type {
  FacetSelection,
  FilterOption,
  NamedNode,
  WidgetFacet,
  WorkspaceFilterValue,
} from '@/features/workspace/filters/types';
import type { NewsFilters } from '@/records/articles/types';
import {
  fileTypeMapping,
  marketReportsFacets as names,
  PROFILE_REPORT_TYPE,
  REPORTS_REPORT_TYPE,
  reportsFacetFilters,
  reportTypeMapping,
  staticFileTypesInReports,
} from '@/records/reports/facets';
import type { DatePreferences } from '@/utils/dates';
import { dayjs } from '@/utils/dayjs';
import { getPickedDay } from '@/utils/readDate';
import { isRecord, text } from '@/utils/shape';
import { convertToPascalAnalytics } from '@/utils/texts';

/** The facets of a reports widget by the key under which it saves them. */
const savedFacets = {
  commodity: names.commodity,
  region: names.geography,
  reportName: names.publication,
  keySector: names.sector,
  subject: names.subjectArea,
  reportType: names.reportType,
  frequency: names.frequency,
  mimeType: names.fileType,
};

/** The `filters` of a tab's data. */
export type ReportsFilterState = Record<string, { label?: string; value: string | FilterOption[] }>;

/**
 * The filters of a tab's list. A facet with all values chosen, and the last five years, are left
 * out.
 */
export type ReportsApiFilters = { facets: FacetSelection; period?: DatePair };

const toNodes = (values: readonly FacetValue[] = []): NamedNode[] =>
  values.map(({ Value, Child }) => ({ Name: Value, Children: toNodes(Child) }));

/** The rows of the widget's filter for the facets of the service. */
export const toReportFacets = (facets: readonly Facet[]): WidgetFacet[] =>
  reportsFacetFilters.flatMap((key) => {
    const facet = facets.find(({ Name }) => Name === key);
    if (!facet) return [];
    return toWidgetFacet(names[key], toNodes(facet.Values), convertToPascalAnalytics(key));
  });

/** The rows that the app itself adds to them. */
export const getOwnFacets = (isProfilesEnabled: boolean): WidgetFacet[] => [
  // These two screens are not in `orderBy`, so they come after the facets of the service.
  toWidgetFacet(
    names.reportType,
    [...REPORTS_REPORT_TYPE, ...(isProfilesEnabled ? PROFILE_REPORT_TYPE : [])],
    'Reporttype',
  ),
  toWidgetFacet(names.fileType, toNodes(staticFileTypesInReports.Values), 'Filetype'),
];

const findFacet = (facets: readonly WidgetFacet[], name: string) =>
  facets.find(({ Name }) => Name === name);

/**
 * The last five years are not saved as dates, because they would then always end today. No longer
 * period can be chosen, so that five years were the last ones on the day on which they end.
 */
function getOwnPeriod(range: DatePair | undefined) {
  const [from = '', to = ''] = range ?? [];
  const start = dayjs.utc(getPickedDay(to)).subtract(5, 'year').valueOf();
  return start === getPickedDay(from) ? undefined : range;
}

/** The data that a tab saves after its filter sheet was applied: what was narrowed. */
export function updateAppliedFiltersReports({
  facets,
  filters,
}: WorkspaceFilterValue): ReportsFilterState {
  const selection = getSelection(facets);
  const state: ReportsFilterState = {};

  for (const [key, name] of Object.entries(savedFacets)) {
    const chosen = selection[name];
    if (chosen?.length) state[key] = { label: name, value: toOptions(chosen) };
  }
  const [start, end] = getOwnPeriod(getCustomRange(filters.period)) ?? [];
  if (start) state.startDate = { label: 'Start Date', value: start };
  if (end) state.endDate = { label: 'End Date', value: end };
  return state;
}

/**
 * Whether all names of each facet were saved, as other clients do if none is narrowed, some of them
 * without a label. No such list is a choice: it lacks the names that are new since.
 */
const isSavedWhole = (state: unknown) =>
  isRecord(state) &&
  Object.keys(savedFacets).some((key) => isRecord(state[key]) && !state[key].label);

/** The filters of a tab when its sheet opened. Lists that are no choice go with the next one. */
export const getShownFilters = (saved: unknown, opening: WorkspaceFilterValue) =>
  isSavedWhole(saved) ? saved : updateAppliedFiltersReports(opening);

/** Reads the saved `filters` of a tab. */
export function getAppliedFiltersReports(
  state: unknown,
  defaults: readonly WidgetFacet[],
  preferences: DatePreferences,
): ReportsApiFilters {
  const read = (key: string) =>
    isRecord(state) && isRecord(state[key]) ? state[key].value : undefined;
  const isWhole = isSavedWhole(state);
  const choices = Object.entries(savedFacets).flatMap(([key, name]) => {
    const chosen = isWhole ? [] : readOptionValues(read(key)).sort();
    const facet = findFacet(defaults, name);
    const narrows = facet ? narrowsFacet(chosen, facet) : chosen.length > 0;
    return narrows ? [[name, chosen] as const] : [];
  });
  const [earliest, latest] = getFiveYearsTimePeriod(preferences);

  return {
    facets: Object.fromEntries(choices),
    period: getOwnPeriod([
      text.read(read('startDate')) || earliest,
      text.read(read('endDate')) || latest,
    ]),
  };
}

/** The filters of the search. In an archive, the report decides, whatever is chosen. */
export function getWidgetSearchFilters(
  { facets, period }: ReportsApiFilters,
  defaults: readonly WidgetFacet[],
  archiveName?: string,
): NewsFilters {
  const choose = (name: string) => facets[name] ?? [];
  const allTypes = findFacet(defaults, names.reportType)?.Values.map(({ Name }) => Name) ?? [];
  return {
    period,
    contentType: (facets[names.reportType] ?? allTypes).map(reportTypeMapping),
    commodity: choose(names.commodity),
    frequency: choose(names.frequency),
    region: choose(names.geography),
    publication: archiveName === undefined ? choose(names.publication) : [archiveName],
    sector: choose(names.sector),
    subject: choose(names.subjectArea),
    mimeType: fileTypeMapping(choose(names.fileType).at(0) ?? ''),
  };
}
