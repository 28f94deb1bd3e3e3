import { select, takeLatest } from 'typed-redux-saga';

import { getReportsDataWorker, updateReportsFacetsWorker } from './listWorker';
import {
  archiveReportsSelectors,
  getArchiveFacetFilters,
  getArchiveFilters,
  getStatusById,
  type ReportsRoot,
  templateReportsSelectors,
} from './selectors';
import * as actions from './slice';
import { getMarketReports } from './slice';
import { type ListAction, takeListLoads } from './takeListLoads';
import type { ListOutcome, ListPlace, ReportListState } from './types';

const reports = {
  fetchReportsAction: actions.fetchReports,
  setReportsFiltersAction: actions.setReportsFilters,
  updateReportsFacetsAction: actions.updateReportsFacets,
  fetchReportActionSuccess: actions.fetchReportsSuccess,
};

const analytics = {
  fetchReportsAction: actions.fetchAnalyticsReports,
  setReportsFiltersAction: actions.setAnalyticsReportsFilters,
  updateReportsFacetsAction: actions.updateAnalyticsReportsFacets,
  fetchReportActionSuccess: actions.fetchAnalyticsReportsSuccess,
  isAnalyticsReports: true,
  searchText: '',
};

const template = {
  fetchReportsAction: actions.fetchTemplateReports,
  setReportsFiltersAction: actions.setTemplateReportsFilters,
  updateReportsFacetsAction: actions.updateTemplateReportsFacets,
  fetchReportActionSuccess: actions.fetchTemplateReportsSuccess,
  isTemplateReports: true,
  searchText: '',
};

const archive = {
  fetchReportsAction: actions.fetchArchiveReports,
  setReportsFiltersAction: actions.setArchiveReportsFilters,
  fetchReportActionSuccess: actions.fetchArchiveReportsSuccess,
  isArchiveReports: true,
};

const getLoad = (action: ListAction, list: ReportListState) => ({
  action,
  list,
  filtersData: list,
});

function getListPlace({ payload }: ListAction) {
  const { mainRoute, dataType, serviceLine, isFromAnalyticsResearch } = payload;
  return { mainRoute, dataType, serviceLine, isFromAnalyticsResearch };
}

/** The outcomes name their list, as each report type has its own. */
const getReportsList = ({ payload: { reportType } }: { payload: ListPlace }) => ({
  ...reports,
  fetchReportActionSuccess: (outcome: ListOutcome) =>
    actions.fetchReportsSuccess({ ...outcome, dataType: reportType }),
});

const fetchReportsWorker = (action: ListAction, list: ReportListState) =>
  getReportsDataWorker({ ...getReportsList(action), ...getLoad(action, list) });

const fetchAnalyticsReportsWorker = (action: ListAction, list: ReportListState) =>
  getReportsDataWorker({ ...analytics, ...getLoad(action, list), ...getListPlace(action) });

const fetchTemplateReportsWorker = (action: ListAction, list: ReportListState) =>
  getReportsDataWorker({ ...template, ...getLoad(action, list), searchText: '""' });

function* fetchArchiveReportsWorker(action: ListAction, list: ReportListState) {
  const place = getListPlace(action);
  const filters = yield* select(getArchiveFilters(place));
  const facetFilters = yield* select(getArchiveFacetFilters(place));
  yield* getReportsDataWorker({
    ...archive,
    ...place,
    action: { ...action, payload: { ...action.payload, facets: facetFilters } },
    list,
    filtersData: { filters, facetFilters },
  });
}

export function* reportsSaga() {
  yield* takeListLoads({
    starts: [actions.fetchReports, actions.setReportsFilters],
    sharedFilters: actions.setReportsFilters,
    getName: ({ payload }) => payload.reportType,
    getList: ({ reports }: ReportsRoot, { payload }) =>
      getMarketReports(reports, payload.reportType),
    worker: fetchReportsWorker,
    fail: (error, { payload }) => actions.fetchReportsFail(error, payload.reportType),
  });
  yield* takeListLoads({
    starts: [actions.fetchAnalyticsReports, actions.setAnalyticsReportsFilters],
    getName: ({ payload }) => payload.dataType,
    getList: (state: ReportsRoot, { payload }) => getStatusById(payload.dataType)(state),
    worker: fetchAnalyticsReportsWorker,
    fail: (error, { payload }) => actions.fetchAnalyticsReportsFail(error, payload.dataType),
  });
  yield* takeListLoads({
    starts: [actions.fetchTemplateReports, actions.setTemplateReportsFilters],
    reset: actions.setDefaultState,
    getList: templateReportsSelectors.getStatus,
    worker: fetchTemplateReportsWorker,
    fail: (error) => actions.fetchTemplateReportsFail(error),
  });
  yield* takeListLoads({
    starts: [actions.fetchArchiveReports, actions.setArchiveReportsFilters],
    reset: actions.resetArchiveReports,
    getList: archiveReportsSelectors.getStatus,
    worker: fetchArchiveReportsWorker,
    fail: (error) => actions.fetchArchiveReportsFail(error),
  });

  yield* takeLatest(actions.updateReportsFacets, (action) =>
    updateReportsFacetsWorker({ ...getReportsList(action), action }),
  );
  yield* takeLatest(actions.updateAnalyticsReportsFacets, (action) =>
    updateReportsFacetsWorker({ ...analytics, action }),
  );
  // The next service line starts with a cleared list, which cancels what the last one asked for.
  const { updateTemplateReportsFacets, setDefaultState } = actions;
  yield* takeLatest([updateTemplateReportsFacets, setDefaultState], function* (action) {
    if (!updateTemplateReportsFacets.match(action)) return;
    yield* updateReportsFacetsWorker({ ...template, action });
  });
}
