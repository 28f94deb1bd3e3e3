import { all, call, put, takeEvery, takeLatest } from 'typed-redux-saga';

import * as chart from '@/features/charts/actions';
import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import { chartingApi } from '@/features/charts/service';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { createLoadTurns } from '@/store/createLoadTurns';
import { BottomOffset } from '@/theme/metrics';

import {
  deleteCalculationItem,
  deleteCalculationItemFail,
  deleteCalculationItemSuccess,
  updateCalculationDetails,
  updateCalculationDetailsFail,
  updateCalculationDetailsSuccess,
} from './slice';

const beginLoad = createLoadTurns();

function* advancedChartConfigDetailsWorker() {
  try {
    const answer = yield* call(chartingApi.getFxUomConfigDetails, { type: 'advancedcharting' });
    yield* put(chart.fetchFxUomConfigDetailsSuccess(answer));
  } catch (error) {
    yield* put(chart.fetchFxUomConfigDetailsFail(error));
  }
}

function* advancedChartSymbolDetailsWorker({
  payload,
}: ReturnType<typeof chart.fetchFxUomSymbolDetails>) {
  try {
    const answer = yield* call(chartingApi.getFxUomCalculationDetails, payload);
    yield* put(chart.fetchFxUomSymbolDetailsSuccess(answer));
  } catch (error) {
    yield* put(chart.fetchFxUomSymbolDetailsFail(error));
  }
}

function* getCalculationDetailsWorker() {
  // Several deletions each load the list; an early answer would still contain the calculations that
  // are deleted later.
  const isNewest = beginLoad('calculations');
  try {
    const answer = yield* call(chartingApi.getCalculationDetails);
    if (isNewest()) yield* put(chart.fetchCalculationDetailsSuccess(answer));
  } catch (error) {
    if (isNewest()) yield* put(chart.fetchCalculationDetailsFail(error));
  }
}

function* saveCalculationDetailsWorker({
  payload: { data },
}: ReturnType<typeof chart.saveCalculationDetails>) {
  try {
    const savedResult = yield* all(
      data.map((calculationDetails) =>
        call(chartingApi.saveCalculationDetails, { calculationDetails }),
      ),
    );
    const curves = data.map((item, index) => ({
      ...item,
      shortKey: savedResult[index]?.ShortKey ?? '',
    }));
    // Tell the charts before the calculations are removed from the store.
    Observable.notify(chartCalcObservableMap.AdChart.ApplyCustomCurve, curves);
    yield* put(chart.saveCalculationDetailsSuccess({ savedResult, calcLocalData: data }));
  } catch (error) {
    yield* put(chart.saveCalculationDetailsFail(error));
  }
}

const showUpdateMessage = (kind: 'update' | 'delete') =>
  NavigationService.getNotificationManager()?.show({
    message: t(kind === 'update' ? 'calculation.calcUpdated' : 'calculation.calcDeleted'),
    bottom: BottomOffset.small,
  });

function* updateCalculationDetailsWorker({ payload }: ReturnType<typeof updateCalculationDetails>) {
  try {
    const answer = yield* call(chartingApi.updateCalculationDetails, payload);
    yield* put(chart.fetchCalculationDetails());
    yield* put(updateCalculationDetailsSuccess(answer));
    showUpdateMessage('update');
  } catch (error) {
    yield* put(updateCalculationDetailsFail(error));
  }
}

function* deleteCalculationItemWorker({
  payload: { id },
}: ReturnType<typeof deleteCalculationItem>) {
  try {
    const answer = yield* call(chartingApi.deleteCalculationItem, { id });
    yield* put(chart.fetchCalculationDetails());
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
