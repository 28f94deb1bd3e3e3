import { createAction, type Reducer } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';
import { marketReportsFacets } from '@/records/reports/facets';
import type { ReportRecord } from '@/records/reports/types';
import { fitToInitial } from '@/store/persistence/fitToInitial';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { getOwn } from '@/utils/getOwn';

import { createListActions, createListState, listSteps } from './listState';
import type { ListPlace, ListRequest, ReportListState } from './types';

export const initialReportList = createListState<ReportRecord>();

type ListActions = ReturnType<typeof createListActions<ReportRecord>>;

/** The reducer of a list for the results of its loads and for its filters. */
function reduceList<State extends ReportListState>(
  list: State,
  action: unknown,
  { success, fail, setFilters }: ListActions,
): State {
  if (success.match(action)) return listSteps.succeed(list, action.payload);
  if (fail.match(action)) return listSteps.fail(list, action.payload);
  return setFilters.match(action) ? listSteps.setFilters(list, action.payload) : list;
}

/** The name under which the list of a place stands among others. */
const getListName = ({ dataType, reportType }: ListPlace) => dataType ?? reportType ?? '';

type Lists = Record<string, ReportListState>;

/** The same for one of several lists; those that are not there yet come from `getList`. */
function reduceLists(
  lists: Lists,
  action: unknown,
  actions: ListActions,
  getList: (lists: Lists, name: string) => ReportListState,
): Lists {
  const isOwn = actions.success.match(action) || actions.setFilters.match(action);
  const place = actions.fail.match(action) ? action.meta : isOwn && action.payload;
  if (!place) return lists;
  const name = getListName(place);
  return { ...lists, [name]: reduceList(getList(lists, name), action, actions) };
}

// The market reports, the research reports, and all of them: a list for each report type, the last
// without a name. They share their filters.

export type MarketReportsState = Lists;

const reports = createListActions<ReportRecord>('reports');
export const {
  success: fetchReportsSuccess,
  fail: fetchReportsFail,
  setFilters: setReportsFilters,
  updateFacets: updateReportsFacets,
} = reports;
export const fetchReports = createAction(
  'reports/fetch',
  (loadType: LoadType, reportType?: string) => ({ payload: { loadType, reportType } }),
);

/** A list that is not there yet starts with the filters of the others. */
export function getMarketReports(lists: MarketReportsState, name = ''): ReportListState {
  const { filters, facetFilters } = getOwn(lists, '') ?? initialReportList;
  return getOwn(lists, name) ?? { ...initialReportList, filters, facetFilters };
}

export const reportsReducer: Reducer<MarketReportsState> = (
  lists = { '': initialReportList },
  action,
): MarketReportsState => {
  if (fetchReports.match(action)) {
    const { loadType, reportType = '' } = action.payload;
    const list = getMarketReports(lists, reportType);
    return { ...lists, [reportType]: listSteps.startAfresh(list, loadType) };
  }
  const next = reduceLists(lists, action, reports, getMarketReports);
  if (!reports.setFilters.match(action)) return next;
  // The other lists are loaded again when their screens come to the front.
  const name = getListName(action.payload);
  const list = getMarketReports(next, name);
  const { filters, facetFilters } = list;
  return { '': { ...initialReportList, filters, facetFilters }, [name]: list };
};

// The reports of one service line.

const template = createListActions<ReportRecord>('template-reports');
export const {
  success: fetchTemplateReportsSuccess,
  fail: fetchTemplateReportsFail,
  setFilters: setTemplateReportsFilters,
  updateFacets: updateTemplateReportsFacets,
} = template;
export const fetchTemplateReports = createAction(
  'template-reports/fetch',
  (loadType: LoadType, serviceLine?: string, reportType?: string) => ({
    payload: { loadType, serviceLine, reportType },
  }),
);
export const setDefaultState = createAction('templateReports/setDefaultState');

export const templateReportsReducer: Reducer<ReportListState> = (
  list = initialReportList,
  action,
): ReportListState => {
  if (setDefaultState.match(action)) return initialReportList;
  return fetchTemplateReports.match(action)
    ? listSteps.startAfresh(list, action.payload.loadType)
    : reduceList(list, action, template);
};

// Research and profiles: a list for each data type.

export type AnalyticsReportsState = Lists;

/** Commodities and regions of the research page, each joined by commas. */
type AnalyticsRequest = ListRequest & { commodity?: string; geography?: string };

const analytics = createListActions<ReportRecord>('analytics-reports');
export const {
  success: fetchAnalyticsReportsSuccess,
  fail: fetchAnalyticsReportsFail,
  setFilters: setAnalyticsReportsFilters,
  updateFacets: updateAnalyticsReportsFacets,
} = analytics;
export const fetchAnalyticsReports = createAction<AnalyticsRequest>('analytics-reports/fetch');

function startAnalyticsList(list: ReportListState | undefined, request: AnalyticsRequest) {
  const { loadType, isFromAnalyticsResearch, commodity, geography } = request;
  const isPreselected = isFromAnalyticsResearch && Boolean(commodity || geography);
  if (!isPreselected || (list && loadType !== LoadType.Load)) {
    return listSteps.start(list ?? initialReportList, loadType);
  }
  const facetFilters = {
    [marketReportsFacets.commodity]: commodity ? commodity.split(',') : [],
    [marketReportsFacets.geography]: geography ? geography.split(',') : [],
  };
  return listSteps.start({ ...initialReportList, facetFilters }, loadType);
}

const restored = createAction<RehydrateAction['payload']>(REHYDRATE);

/**
 * In older versions of the app, all research pages of a service line shared these lists, which kept
 * the filters of one page. Saved archives still ask for them.
 */
const isShared = (name: string) => /^(Featured|Topics)_[^_]*$/.test(name);

export const analyticsReportsReducer: Reducer<AnalyticsReportsState> = (
  lists = {},
  action,
): AnalyticsReportsState => {
  if (restored.match(action)) {
    const stored = Object.entries(fitToInitial(lists, action.payload?.analyticsReports));
    return Object.fromEntries(stored.filter(([name]) => !isShared(name)));
  }
  if (fetchAnalyticsReports.match(action)) {
    const { dataType = '' } = action.payload;
    return { ...lists, [dataType]: startAnalyticsList(getOwn(lists, dataType), action.payload) };
  }
  return reduceLists(
    lists,
    action,
    analytics,
    (_lists, name) => getOwn(lists, name) ?? initialReportList,
  );
};

// The past issues of one report.

export type ArchiveReportsState = ReportListState & {
  selectedArchiveItem?: ReportRecord;
  /** Until the user applies filters here, some archives use those of the previous list. */
  hasOwnFilters?: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    reports: MarketReportsState;
    templateReports: ReportListState;
    analyticsReports: AnalyticsReportsState;
    archiveReports: ArchiveReportsState;
  }
}

const archive = createListActions<ReportRecord>('archive-reports');
export const {
  success: fetchArchiveReportsSuccess,
  fail: fetchArchiveReportsFail,
  setFilters: setArchiveReportsFilters,
} = archive;
export const fetchArchiveReports = createAction(
  'archive-reports/fetch',
  (
    loadType: LoadType,
    mainRoute?: string,
    serviceLine?: string,
    isFromAllReports?: boolean,
    isFromAnalyticsResearch?: boolean,
    dataType?: string,
  ) => ({
    payload: {
      loadType,
      mainRoute,
      serviceLine,
      isFromAllReports,
      isFromAnalyticsResearch,
      dataType,
    },
  }),
);
export const resetArchiveReports = createAction('archive-reports/reset-archive-reports');
export const setCurrentArchiveReport = createAction<ReportRecord>('archive/set-current-report');

export const archiveReportsReducer: Reducer<ArchiveReportsState> = (
  list = initialReportList,
  action,
): ArchiveReportsState => {
  if (resetArchiveReports.match(action)) return initialReportList;
  // If the app was closed in an archive, its rows and filters were stored.
  if (setCurrentArchiveReport.match(action)) {
    return { ...initialReportList, selectedArchiveItem: action.payload };
  }
  if (fetchArchiveReports.match(action)) return listSteps.start(list, action.payload.loadType);
  const next = reduceList(list, action, archive);
  return archive.setFilters.match(action) ? { ...next, hasOwnFilters: true } : next;
};
