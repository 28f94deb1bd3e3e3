import { all, call, delay, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import * as chart from '@/features/charts/actions';
import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import { getCalculationRemoteData } from '@/features/charts/selectors';
import { chartingApi } from '@/features/charts/service';
import type { CalculationDraft } from '@/features/charts/types';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import type { Calculation } from '@/records/series/types';
import { isNoConnection, isNotFound } from '@/services/http/callEnd';
import { changeRecord } from '@/services/http/changeRecord';
import { makeOnce } from '@/services/http/makeOnce';
import { forSave } from '@/services/http/timeToWrite';
import { withNotice } from '@/services/http/withNotice';
import { createNewestCheck } from '@/store/createNewestCheck';
import { isInForm } from '@/store/untilKept';
import { BottomOffset } from '@/theme/metrics';
import { mergeChanges } from '@/utils/mergeChanges';

import {
  deleteCalculationItem,
  deleteCalculationItemFail,
  deleteCalculationItemSuccess,
  updateCalculationDetails,
  updateCalculationDetailsFail,
  updateCalculationDetailsSuccess,
} from './slice';

const beginLoad = createNewestCheck();
/** How many times the list of calculations is being read. */
let reads = 0;

function* advancedChartConfigDetailsWorker() {
  try {
    const answer = yield* call(chartingApi.getFxUomConfigDetails, { type: 'advancedcharting' });
    yield* put(chart.fetchFxUomConfigDetailsSuccess(answer));
  } catch (error) {
    yield* put(chart.fetchFxUomConfigDetailsFail(error));
  }
}

/**
 * The currencies and units that several symbols have in common. The service answers with the unit
 * of the first one, even if the others cannot be converted to it.
 */
async function loadCommonTerms(symbols: readonly string[]) {
  const answer = await chartingApi.getFxUomCalculationDetails({ symbols });
  const offered = answer.unit_conversion_types.flatMap(({ UOM }) => UOM);
  if (offered.includes(answer.unit_id)) return answer;

  const details = await Promise.all(
    symbols.map((symbol) => chartingApi.getFxUomCalculationDetails({ symbols: [symbol] })),
  );
  const own = details.map(({ unit_id }) => unit_id);
  return {
    ...answer,
    unit_id: own.find((unit) => offered.includes(unit)) ?? offered[0] ?? answer.unit_id,
    // Symbols without any unit can be combined too.
    lacksCommonUnit: offered.length === 0 && new Set(own).size > 1,
  };
}

function* advancedChartSymbolDetailsWorker({
  payload,
}: ReturnType<typeof chart.fetchFxUomSymbolDetails>) {
  try {
    const answer = payload.useIsIntersect
      ? yield* call(chartingApi.getFxUomCalculationDetails, payload)
      : yield* call(loadCommonTerms, payload.symbols);
    yield* put(chart.fetchFxUomSymbolDetailsSuccess(answer));
  } catch (error) {
    yield* put(chart.fetchFxUomSymbolDetailsFail(error));
  }
}

function* getCalculationDetailsWorker({
  payload,
}: ReturnType<typeof chart.fetchCalculationDetails>) {
  // Several deletions each load the list; an early answer would still contain the calculations that
  // are deleted later.
  const isNewest = beginLoad('calculations');
  reads += 1;
  try {
    const answer = yield* call(chartingApi.getCalculationDetails);
    if (isNewest()) yield* put(chart.fetchCalculationDetailsSuccess(answer));
  } catch (error) {
    const reason = payload?.silent || payload?.isTold ? withNotice(error, false) : error;
    if (isNewest()) yield* put(chart.fetchCalculationDetailsFail(reason));
  } finally {
    reads -= 1;
  }
}

async function findSaved({ value, symbols }: CalculationDraft) {
  const { results } = await chartingApi.getCalculationDetails(forSave);
  const saved = results.find((one) => one.name === value && one.symbols.join(',') === symbols);
  return saved && { ShortKey: saved.shortKey };
}

const save = (draft: CalculationDraft, mayExist: boolean) =>
  makeOnce({
    find: () => findSaved(draft),
    make: () => chartingApi.saveCalculationDetails({ calculationDetails: draft }),
    mayExist,
  }).then(
    ({ ShortKey }) => ({ draft, ShortKey }),
    (error: unknown) => ({ error, unsaved: draft }),
  );

/** Returns those that have failed. The user is told only once that there is no connection. */
function* saveAll(drafts: readonly CalculationDraft[], mayExist: boolean, isTold = false) {
  const listed = yield* select(getCalculationRemoteData);
  const ends = yield* all(drafts.map((draft) => call(save, draft, mayExist)));
  const failures = ends.flatMap((end) => ('error' in end ? end : []));
  const failed = failures.find(({ error }) => !isTold || !isNoConnection(error));
  if (failed) yield* put(chart.saveCalculationDetailsFail(failed.error));

  const saved = ends.flatMap((end) => ('draft' in end ? end : []));
  if (saved.length > 0) {
    const curves = saved.map(({ draft, ShortKey }) => ({ ...draft, shortKey: ShortKey }));
    // Tell the charts before the calculations are removed from the store.
    Observable.notify(chartCalcObservableMap.AdChart.ApplyCustomCurve, curves);
    const calcLocalData = saved.map(({ draft }) => draft);
    yield* put(chart.saveCalculationDetailsSuccess({ savedResult: saved, calcLocalData }));
    // Somebody has opened the list meanwhile, perhaps without them.
    if (reads > 0 || listed !== (yield* select(getCalculationRemoteData)))
      yield* put(chart.fetchCalculationDetails({ silent: true }));
  }
  return failures;
}

const getUnsent = (failures: { error: unknown; unsaved: CalculationDraft }[]) =>
  failures.flatMap(({ error, unsaved }) => (isNoConnection(error) ? unsaved : []));

/**
 * A form that is still open keeps the names, and the user can send it again. One that has closed
 * meanwhile, because a link was followed, cannot, so its calculations are sent again from here.
 */
function* saveCalculationDetailsWorker({
  payload: { data, isRepeated = false, onEnd },
}: ReturnType<typeof chart.saveCalculationDetails>) {
  const failures = yield* saveAll(data, isRepeated);
  onEnd?.(failures.length === 0);
  if (isInForm(data)) return;
  for (let unsent = getUnsent(failures); unsent.length > 0;) {
    // A silent line may still deliver the lost calls for about as long as it was silent.
    yield* delay(AppConstants.API_REQUEST_TIMEOUT);
    unsent = getUnsent(yield* saveAll(unsent, true, true));
  }
}

const showUpdateMessage = (kind: 'update' | 'delete') =>
  NavigationService.getNotificationManager()?.show({
    message: t(kind === 'update' ? 'calculation.calcUpdated' : 'calculation.calcDeleted'),
    bottom: BottomOffset.small,
  });

/** Changes the list as the service has changed it, whether or not it can be read again. */
function* changeList(change: (calculations: readonly Calculation[]) => Calculation[]) {
  const results = change(yield* select(getCalculationRemoteData));
  yield* put(chart.fetchCalculationDetailsSuccess({ results }));
  yield* put(chart.fetchCalculationDetails({ silent: true }));
}

const saveChanges = (opened: Calculation, edited: Calculation) =>
  changeRecord({
    id: edited.id,
    read: async () =>
      (await chartingApi.getCalculationDetails(forSave)).results.find(({ id }) => id === edited.id),
    change: (latest) => mergeChanges(opened, edited, latest),
    write: (data) => chartingApi.updateCalculationDetails({ data }),
  });

/** A change that nobody can make any more closes its form, and the user is told why. */
function* endWithDeleted(id: string, error: unknown) {
  yield* changeList((known) => known.filter((one) => one.id !== id));
  const message = t('workspace.analyticData.calculationDeleted');
  yield* put(updateCalculationDetailsFail(withNotice(error, { title: '', message })));
}

function* updateCalculationDetailsWorker({
  payload: { data, opened, onEnd },
}: ReturnType<typeof updateCalculationDetails>) {
  const { id } = data;
  try {
    const saved = yield* call(saveChanges, opened, data);
    yield* changeList((known) => known.map((one) => (one.id === id ? saved : one)));
    yield* put(updateCalculationDetailsSuccess(saved));
    onEnd?.(true);
    showUpdateMessage('update');
  } catch (error) {
    if (isNotFound(error)) yield* endWithDeleted(id, error);
    else yield* put(updateCalculationDetailsFail(error));
    onEnd?.(isNotFound(error));
  }
}

function* deleteCalculationItemWorker({
  payload: { id },
}: ReturnType<typeof deleteCalculationItem>) {
  try {
    const answer = yield* call(chartingApi.deleteCalculationItem, { id });
    yield* changeList((known) => known.filter((one) => one.id !== id));
    yield* put(deleteCalculationItemSuccess(answer));
    showUpdateMessage('delete');
  } catch (error) {
    yield* put(deleteCalculationItemFail(error));
  }
}

export function* calculationSaga() {
  yield* takeEvery(chart.fetchFxUomConfigDetails, advancedChartConfigDetailsWorker);
  yield* takeLatest(chart.fetchFxUomSymbolDetails, advancedChartSymbolDetailsWorker);
  yield* takeEvery(chart.fetchCalculationDetails, getCalculationDetailsWorker);
  yield* takeEvery(chart.saveCalculationDetails, saveCalculationDetailsWorker);
}

export function* calculationUpdateSaga() {
  yield* takeEvery(updateCalculationDetails, updateCalculationDetailsWorker);
  yield* takeEvery(deleteCalculationItem, deleteCalculationItemWorker);
}
