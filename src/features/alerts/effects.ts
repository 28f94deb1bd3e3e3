import { call, fork, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { priceApi } from '@/records/prices/service';
import { withNotice } from '@/services/http/withNotice';
import { trackDeleteAlert } from '@/services/usage/alertEvents';
import { createLoadTurns } from '@/store/createLoadTurns';
import { BottomOffset } from '@/theme/metrics';

import { getCheckInput, getCreateInput, getUpdateInput } from './alertInputs';
import { getListOf, getListSubject } from './alertLists';
import { AlertOptionsType } from './alertOptions';
import { getAlertType, getContentTypeUpdatedResult } from './alertRecord';
import { setDefaultState } from './filterEditor/slice';
import { type ManageAlertParams, showManageAlert } from './manageAlert';
import { watchPriceAlerts } from './priceAlertEffects';
import {
  getAlertById,
  getAlertsData,
  getDefaultAlertLanguageSet,
  getEditedId,
  getListsOfAlert,
} from './selectors';
import { alertsApi } from './service';
import * as alerts from './slice';
import { trackChangedAlert, trackCreatedAlert } from './trackAlerts';
import type { Alert, AlertList } from './types';

const beginCheck = createLoadTurns();

function showNotice(message: string, params: ManageAlertParams) {
  const onPress = () => showManageAlert({ manageAlert: true, ...params });
  NavigationService.getNotificationManager()?.show({
    message,
    bottom: BottomOffset.large,
    actions: [{ title: t('alertsNews.manage'), onPress }],
  });
}

function* checkAgain(lists: readonly AlertList[]) {
  for (const { from, ...place } of lists) yield* put(alerts.checkAlert(from, place));
}

export function* checkAlertExistWorker({ payload: list }: ReturnType<typeof alerts.checkAlert>) {
  const isNewest = beginCheck(alerts.getListKey(list));
  try {
    const input = yield* select(getCheckInput, list);
    const subject = yield* select(getListSubject, list);
    // An alert names the values of every facet: without them none can be compared. A list asks
    // again once it has them; a search has brought all that it will.
    const lacksFacets = input.initialFacets?.length === 0;
    if (lacksFacets && list.from !== 'writtenContent') return;
    const found = lacksFacets ? [] : yield* call(alertsApi.checkAlertExist, input);
    if (isNewest()) yield* put(alerts.checkAlertSuccess(found, { list, subject }));
  } catch (error) {
    if (isNewest()) yield* put(alerts.checkAlertFail(error, list));
  }
}

export function* addAlertWorker({ payload }: ReturnType<typeof alerts.addAlert>) {
  try {
    // Read before any request: the sheet resets its options as soon as it has asked.
    const input = yield* select(getCreateInput, payload);
    const { type, keySector, screenName, items: [code = ''] = [] } = input;
    const symbol =
      type === 'prices'
        ? yield* call(priceApi.getSymbol, { code, symbolMetadataFieldsAvail: true })
        : undefined;
    const alert = yield* call(alertsApi.createAlert, input);

    yield* put(alerts.addAlertSuccess(alert));
    if (!(yield* select(getEditedId))) yield* put(setDefaultState());
    const message = `${alert.Name ?? ''} ${t('alerts.created')}`.trim();
    yield* call(showNotice, message, { id: alert.Id, type, keySector, routeName: screenName });
    const list = getListOf(payload);
    if (list) yield* checkAgain([list]);
    void trackCreatedAlert(input, symbol);
  } catch (error) {
    yield* put(alerts.addAlertFail(error));
  }
}

export function* updateAlertWorker({ payload }: ReturnType<typeof alerts.updateAlert>) {
  const { id, type, routeName } = payload;
  try {
    const input = yield* select(getUpdateInput, payload);
    const data = yield* call(alertsApi.updateAlert, input);
    yield* put(alerts.updateAlertSuccess({ id, data }));
    yield* call(showNotice, t('alerts.updated'), { id, type, routeName });
    yield* checkAgain(yield* select(getListsOfAlert, id));
    void trackChangedAlert(data, 'saved');
  } catch (error) {
    yield* put(alerts.updateAlertFail({ id, error }));
  }
  // The languages may be those of another alert by now.
  if (yield* select(getEditedId)) return;
  const languages = yield* select(getDefaultAlertLanguageSet);
  yield* put(alerts.setAlertOption(AlertOptionsType.Languages, languages));
}

export function* patchAlertWorker({ payload: { id, data } }: ReturnType<typeof alerts.patchAlert>) {
  try {
    const alert = yield* call(alertsApi.patchAlertData, id, data);
    yield* put(alerts.patchAlertSuccess({ ...alert, Id: id }));
    void trackChangedAlert(alert, 'status');
  } catch (error) {
    yield* put(alerts.patchAlertFail({ id, error }));
  }
}

export function* deleteAlertWorker({ payload: { id } }: ReturnType<typeof alerts.deleteAlert>) {
  try {
    const alert = yield* select(getAlertById(id));
    if (!alert) throw new Error('The alert does not exist');
    yield* call(alertsApi.deleteAlert, id);
    const lists = yield* select(getListsOfAlert, id);
    yield* put(alerts.deleteAlertSuccess({ id }));
    yield* checkAgain(lists);
    void trackDeleteAlert(getAlertType(alert.Type));
  } catch (error) {
    yield* put(alerts.deleteAlertFail({ id, error }));
  }
}

export function* fetchAlertsWorker({ payload }: ReturnType<typeof alerts.fetchAlerts>) {
  try {
    yield* call(alertsApi.subscribeToNewsletter);
    let known: readonly Alert[];
    let list: Alert[];
    // An answer that a change has overtaken would undo it: the new alert would be gone again.
    do {
      known = yield* select(getAlertsData);
      list = yield* call(alertsApi.getAlerts);
    } while (known !== (yield* select(getAlertsData)));
    yield* put(alerts.fetchAlertsSuccess(getContentTypeUpdatedResult(list)));
  } catch (error) {
    yield* put(alerts.fetchAlertsFail(payload.silent ? withNotice(error, false) : error));
  }
}

export function* alertsSaga() {
  yield* takeLatest(alerts.fetchAlerts, fetchAlertsWorker);
  yield* takeEvery(alerts.checkAlert, checkAlertExistWorker);
  yield* takeEvery(alerts.addAlert, addAlertWorker);
  yield* takeEvery(alerts.updateAlert, updateAlertWorker);
  yield* takeEvery(alerts.patchAlert, patchAlertWorker);
  yield* takeEvery(alerts.deleteAlert, deleteAlertWorker);
  yield* fork(watchPriceAlerts);
}
