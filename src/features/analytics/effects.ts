import type { PayloadAction } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import type { Task } from 'redux-saga';
import { call, cancel, fork, put, select, take, takeEvery } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { nextTask } from '@/platform/device/nextTask';
import { BottomOffset } from '@/theme/metrics';

import * as actions from './actions';
import { createChoiceSaver } from './choiceSaver';
import {
  countPages,
  findRowsWithValues,
  loadFacets,
  loadFirstPage,
  loadFurtherPage,
  loadRemainingPages,
  loadSeries,
  type OpenTemplate,
  toSearchRows,
} from './loads';
import { getGroupedTimeSeriesDataForCSR } from './rules/riskGroups';
import { getAnalyticsFacetPayload } from './rules/savedFilters';
import { getFirstSymbol } from './rules/series';
import { type AnalyticsRoot, getTemplateState } from './selectors';
import { getId, restoreFilters } from './slice';
import { ANALYTICS_DATA_TYPES as TYPES } from './templateConstants';
import type { AnalyticsSeries, Template } from './types';

const showSnackBar = (notice: 'moreData' | 'loadingData' | 'dataLoaded') =>
  NavigationService.getNotificationManager()?.show({
    message: t(`analyticsTemplate.${notice}`),
    // High enough to stay clear of the floating buttons.
    bottom: BottomOffset.large,
  });

const isTooLong = (series: readonly AnalyticsSeries[]) =>
  series.length > AppConstants.CAP_SEARCH_RESULTS_500;

const complete = (template: Template) =>
  put(actions.setIsApiCalled({ ...template, isApiCompleted: true }));

function* fetchAnalyticsFilterWorker(template: Template, open: OpenTemplate) {
  try {
    const data = yield* call(loadFacets, open);
    if (data.length === 0) {
      yield* complete(template);
      return;
    }
    yield* put(actions.fetchAnalyticsFilterSuccess({ ...template, data }));
    yield* put(actions.fetchAnalyticPages({ ...template, isAction: AppConstants.IS_GET_ACTION }));
  } catch (error) {
    yield* complete(template);
    yield* put(actions.fetchAnalyticsFilterFail({ ...template, error }));
  }
}

type ChoiceSaver = ReturnType<typeof createChoiceSaver>;

function* readChoiceWorker(template: Template, saver: ChoiceSaver) {
  try {
    const data = yield* call(saver.read, template);
    yield* put(actions.fetchAnalyticPagesSuccess({ ...template, data }));
    yield* put(actions.fetchSearchData(template));
  } catch (error) {
    yield* complete(template);
    yield* put(actions.fetchAnalyticsFilterFail({ ...template, error }));
  }
}

function* saveChoiceWorker(
  saver: ChoiceSaver,
  { payload: { sector, dataType, isAction } }: ReturnType<typeof actions.fetchAnalyticPages>,
) {
  const template = { sector, dataType };
  const getEntry = (state: AnalyticsRoot) => getTemplateState(state, getId(template));
  const entry = yield* select(getEntry);
  if (!entry || isAction !== AppConstants.IS_POST_ACTION) return;
  const { earlierFilters: earlier, defaultFilters: chosen, filters: facets } = entry;
  try {
    const data = yield* call(saver.save, template, { earlier, chosen, facets });
    if (!data || (yield* select(getEntry))?.defaultFilters !== chosen) return;
    const [saved, own] = [data, getAnalyticsFacetPayload(chosen, facets)].map((filters) =>
      restoreFilters(entry, template, filters),
    );
    if (dequal(saved, own)) return;
    // Another device has chosen filters, too, since the template was opened.
    yield* put(actions.fetchAnalyticPagesSuccess({ ...template, data }));
    yield* put(actions.fetchSearchData(template));
  } catch {
    yield* put(actions.fetchAnalyticPagesFail(template));
  }
}

function* fetchSearchDataWorker(template: Template, open: OpenTemplate) {
  const { dataType } = template;
  try {
    const series = yield* call(loadSeries, open);
    const results = toSearchRows(series, dataType);
    yield* put(actions.fetchSearchDataSuccess({ ...template, data: { results } }));
    if (series.length === 0) {
      yield* complete(template);
      return;
    }
    if (isTooLong(series)) showSnackBar('moreData');
    const defaultSymbols = [getFirstSymbol(results, dataType)];
    yield* put(actions.setDefaultSymbol({ ...template, defaultSymbols }));
    yield* put(actions.fetchApiData({ ...template, searchData: { results: series } }));
  } catch (error) {
    yield* complete(template);
    yield* put(actions.fetchSearchDataFail({ ...template, error }));
  }
}

const readRows = (state: AnalyticsRoot, template: Template) =>
  getTemplateState(state, getId(template))?.searchData.results ?? [];

function* fetchApiDataWorker(template: Template, open: OpenTemplate, series: AnalyticsSeries[]) {
  const { dataType, pageNumber, viewTypeCSR } = open;
  try {
    if (pageNumber === 2) showSnackBar('loadingData');
    const page = yield* pageNumber === 1
      ? call(loadFirstPage, open)
      : call(loadFurtherPage, open, pageNumber);
    const isRisk = dataType === TYPES.CrudeSupplyRisk;
    // Flows and risks are shown as sums, which are only right with all values.
    const isSummed = isRisk || dataType === TYPES.FlowVolume;
    const data = isSummed ? yield* call(loadRemainingPages, open, page) : page;
    if (isRisk) {
      const results = getGroupedTimeSeriesDataForCSR(series, data.results, viewTypeCSR?.name);
      // Drawing the values takes long enough to be a task of its own.
      yield* call(nextTask);
      yield* put(actions.fetchSearchDataSuccess({ ...template, data: { results } }));
      yield* put(actions.setCSRApiDataSuccess({ ...template, data }));
    } else {
      const found = pageNumber === 1 ? yield* select(readRows, template) : open.laterRows;
      const rows = yield* call(findRowsWithValues, found, data.results);
      yield* call(nextTask);
      yield* put(actions.fetchApiDataSuccess({ ...template, data, rows }));
    }
    yield* complete(template);

    const { metadata } = pageNumber === 1 ? page : open.apiData;
    const count = metadata?.count ?? 0;
    // Of so many values only the first page is read, unless they are summed.
    if (count > AppConstants.ANALYTICS_DATA_THRESHOLD && !isSummed && !isTooLong(series)) {
      showSnackBar('moreData');
    }
    if (
      metadata &&
      // It would replace the advice to narrow the filters.
      !isTooLong(series) &&
      count < AppConstants.ANALYTICS_DATA_THRESHOLD &&
      pageNumber === countPages(metadata)
    ) {
      showSnackBar('dataLoaded');
    }
  } catch (error) {
    yield* complete(template);
    yield* put(actions.fetchApiDataFail({ ...template, error }));
  }
}

/**
 * Each of these cancels the running load of its template: an older answer would not fit the newer
 * choice.
 */
const turns = [
  actions.fetchAnalyticsFilter,
  actions.fetchAnalyticPages,
  actions.fetchSearchData,
  actions.fetchApiData,
  actions.setPageNumber,
  actions.clearAnalyticsGridData,
].map(({ type }) => type);

/** A template is loaded in four steps, each of which starts the next. */
export function* analyticsTemplateSaga() {
  const saver = createChoiceSaver();
  // Apart from the loads, which neither wait for a save nor end it.
  yield* takeEvery(actions.fetchAnalyticPages, saveChoiceWorker, saver);

  function* takeStep(action: PayloadAction<Template>) {
    const { sector, dataType } = action.payload;
    const template = { sector, dataType };
    const entry = yield* select((state: AnalyticsRoot) => getTemplateState(state, getId(template)));
    if (!entry) return;
    const open = { ...entry, ...template };

    if (actions.fetchAnalyticsFilter.match(action)) {
      yield* fetchAnalyticsFilterWorker(template, open);
    } else if (actions.fetchAnalyticPages.match(action)) {
      yield* action.payload.isAction === AppConstants.IS_GET_ACTION
        ? readChoiceWorker(template, saver)
        : put(actions.fetchSearchData(template));
    } else if (actions.fetchSearchData.match(action)) {
      yield* fetchSearchDataWorker(template, open);
    } else {
      const series = actions.fetchApiData.match(action) ? action.payload.searchData.results : [];
      yield* fetchApiDataWorker(template, open, series);
    }
  }

  const running = new Map<string, Task>();
  while (true) {
    const action = yield* take<PayloadAction<Template>>(turns);
    const key = getId(action.payload);
    const overtaken = running.get(key);
    if (overtaken) yield* cancel(overtaken);
    if (action.type === actions.clearAnalyticsGridData.type) continue;
    running.set(key, yield* fork(takeStep, action));
  }
}
