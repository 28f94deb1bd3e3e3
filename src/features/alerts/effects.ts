import { type Action, isAnyOf } from '@reduxjs/toolkit';
import {
  call,
  cancelled,
  fork,
  put,
  race,
  select,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga';

import { t } from '@/i18n/t';
import { priceApi } from '@/records/prices/service';
import {
  asFailedList,
  isBusy,
  isDisconnected,
  isNoConnection,
  isNotFound,
  MissingRecordError,
} from '@/services/http/callEnd';
import { asFailedSave, withNotice } from '@/services/http/withNotice';
import { trackDeleteAlert } from '@/services/usage/alertEvents';
import { createNewestCheck } from '@/store/createNewestCheck';
import { afterOfflineDialog } from '@/store/user/afterOfflineDialog';
import { getPreferences } from '@/store/user/getPreferences';

import { getNewInput, isChanged } from './alertInputs';
import { getListKey, getListOf, getListSubject, toAlertInput } from './alertLists';
import { getAlertType, getContentTypeUpdatedResult } from './alertRecord';
import { changeAlert, patchAlert } from './changeAlert';
import { watchItemAlerts } from './itemAlertEffects';
import { findSameAlerts, makeAlert } from './makeAlert';
import { showAlertNotice, showLateNotice } from './manageAlert';
import {
  getAlertById,
  getAlertsData,
  getKeptChanges,
  getLanguageSets,
  getListsToCheck,
  hasNoAlert,
  isRead,
} from './selectors';
import { alertsApi } from './service';
import * as alerts from './slice';
import { trackChangedAlert, trackCreatedAlert } from './trackAlerts';
import type { Alert, AlertList } from './types';

const beginCheck = createNewestCheck();

/**
 * The lists as they were when they last looked for their alerts, by key. Only the lists know their
 * content.
 */
type AskedLists = Map<string, AlertList>;

function* checkAgain(asked: AskedLists, keys: readonly string[]) {
  for (const key of keys) {
    const list = asked.get(key);
    if (list) yield* put(alerts.checkAlert(list));
  }
}

function* checkAlertExistWorker(
  asked: AskedLists,
  { payload: list }: ReturnType<typeof alerts.checkAlert>,
) {
  const key = getListKey(list);
  const isNewest = beginCheck(key);
  asked.set(key, list);
  try {
    // The list repeats the check when it has them.
    if (list.areFacetsComing) return;
    const input = yield* select(getNewInput, toAlertInput(list));
    const found = yield* call(findSameAlerts, input);
    const subject = getListSubject(list);
    if (isNewest()) yield* put(alerts.checkAlertSuccess(found, { key, subject }));
  } catch (error) {
    if (isNewest()) yield* put(alerts.checkAlertFail(error, key));
  }
}

const isChange = isAnyOf(
  alerts.addAlert,
  alerts.updateAlert,
  alerts.patchAlert,
  alerts.deleteAlert,
);

/** A pause, its end, or a deletion. */
const isPress = isAnyOf(alerts.patchAlert, alerts.deleteAlert);

/** A save from the sheet of an alert, which waits for the outcome. */
const isFromForm = (action: Action): action is alerts.AlertChange =>
  isChange(action) && 'onEnd' in action.payload && Boolean(action.payload.onEnd);

const getTarget = ({ payload }: { payload: object }) =>
  'id' in payload ? String(payload.id) : JSON.stringify(payload);

/**
 * A press without a form leaves nothing that could be sent again. So the offline dialog that it has
 * led to sends it again once it finds a connection, unless the same alert was changed meanwhile. A
 * form keeps what was typed until it is saved again or closed.
 */
function* repeatOnceConnected(change: alerts.AlertChange) {
  const isNewer = (action: Action) => isChange(action) && getTarget(action) === getTarget(change);
  if (isFromForm(change)) {
    yield* take(isAnyOf(isFromForm, alerts.setDefaultAlertOptions.match));
    return;
  }
  const { isConnected } = yield* race({
    isConnected: call(() => new Promise(afterOfflineDialog)),
    newer: take(isNewer),
  });
  if (isConnected) yield* put(change);
}

/**
 * If another device has deleted the alert, it leaves the list here too, and the user is told why
 * nothing has changed.
 */
function* explainFailure(error: unknown) {
  if (!isNotFound(error)) return error;
  yield* put(alerts.fetchAlerts({ silent: true }));
  return withNotice(error, { title: '', message: t('alertsNews.noAlertMessage') });
}

function* addAlertWorker(asked: AskedLists, change: ReturnType<typeof alerts.addAlert>) {
  const { payload } = change;
  const list = getListOf(payload);
  // A list without results has not looked for its alert yet.
  if (list) asked.set(getListKey(list), list);
  try {
    const input = yield* select(getNewInput, payload);
    const { type, screenName, items: [code = ''] = [] } = input;
    const symbol =
      type === 'prices'
        ? yield* call(priceApi.getSymbol, { code, symbolMetadataFieldsAvail: true })
        : undefined;
    // It may be paused. Another device may have made it meanwhile, or an earlier attempt whose answer
    // was lost.
    const isNew = list && (yield* select(hasNoAlert(list)));
    const made = yield* call(makeAlert, input, !isNew);
    const known = yield* select(getAlertById(made.Id));
    const isPaused = made.IsDisabled ?? known?.IsDisabled;
    // A press on the bell of a paused alert resumes it.
    if (isPaused) yield* call(patchAlert, made.Id, { IsDisabled: false }, made);
    const alert = { ...made, IsDisabled: false };

    yield* put(alerts.addAlertSuccess(alert));
    const status = t(isPaused ? 'alertsNews.active' : 'alerts.created');
    // Some languages bring a blank of their own.
    const message = `${alert.Name ?? ''} ${status.trim()}`.trim();
    yield* call(showAlertNotice, message, { id: alert.Id, type, routeName: screenName });
    payload.onEnd?.(true);
    // It may show something else by now.
    if (list) yield* checkAgain(asked, [getListKey(list)]);
    void trackCreatedAlert(input, symbol);
  } catch (error) {
    // The price of the alert is read first.
    yield* put(alerts.addAlertFail(asFailedSave(error)));
    payload.onEnd?.(false);
    if (isDisconnected(error)) yield* repeatOnceConnected(change);
  }
}

function* updateAlertWorker(asked: AskedLists, change: ReturnType<typeof alerts.updateAlert>) {
  const { payload } = change;
  const { id, type, routeName } = payload;
  try {
    const { linkLanguage } = yield* select(getPreferences);
    const data = yield* call(changeAlert, payload, linkLanguage);
    const lists = yield* select(getListsToCheck, id);
    yield* put(alerts.updateAlertSuccess({ id, data }));
    yield* call(showAlertNotice, t('alerts.updated'), { id, type, routeName });
    payload.onEnd?.(true);
    yield* checkAgain(asked, lists);
    void trackChangedAlert(data, 'saved');
  } catch (error) {
    yield* put(alerts.updateAlertFail({ id, error: yield* explainFailure(error) }));
    payload.onEnd?.(isNotFound(error));
    if (isDisconnected(error)) yield* repeatOnceConnected(change);
  }
}

/**
 * A late press that gets no answer waits for the next start of the app: a notice of its failure would
 * say nothing to its user.
 */
function* failPress(
  change: ReturnType<typeof alerts.patchAlert | typeof alerts.deleteAlert>,
  fail: typeof alerts.patchAlertFail | typeof alerts.deleteAlertFail,
  error: unknown,
) {
  const { id, shown } = change.payload;
  if (shown && (isBusy(error) || isNoConnection(error))) {
    yield* put(fail({ id, error: withNotice(error, false) }));
    yield* put(alerts.keepChange(getTarget(change), change));
    return;
  }
  yield* put(fail({ id, error: yield* explainFailure(error) }));
  if (isDisconnected(error)) yield* repeatOnceConnected(change);
}

function* patchAlertWorker(asked: AskedLists, change: ReturnType<typeof alerts.patchAlert>) {
  const { id, data, shown } = change.payload;
  try {
    const alert = yield* call(patchAlert, id, data, yield* select(getAlertById(id)));
    yield* put(alerts.patchAlertSuccess({ ...alert, Id: id }));
    if (shown) showLateNotice(data.IsDisabled ? 'latePause' : 'lateResume', shown);
    yield* checkAgain(asked, yield* select(getListsToCheck, id));
    void trackChangedAlert(alert, 'status');
  } catch (error) {
    yield* failPress(change, alerts.patchAlertFail, error);
  }
}

function* deleteAlertWorker(asked: AskedLists, change: ReturnType<typeof alerts.deleteAlert>) {
  const { id, shown } = change.payload;
  try {
    const alert = yield* select(getAlertById(id));
    if (!alert) throw new MissingRecordError();
    yield* call(alertsApi.deleteAlert, id);
    const lists = yield* select(getListsToCheck, id);
    yield* put(alerts.deleteAlertSuccess({ id }));
    if (shown) showLateNotice('lateDeletion', shown);
    yield* checkAgain(asked, lists);
    void trackDeleteAlert(getAlertType(alert.Type));
  } catch (error) {
    yield* failPress(change, alerts.deleteAlertFail, error);
  }
}

/**
 * Makes one change of an alert. A sign-out stops it at any point, as when another device takes the
 * only session over: it is then made after the next sign-in.
 */
function* changeWorker(asked: AskedLists, change: alerts.AlertChange) {
  try {
    if (alerts.addAlert.match(change)) yield* addAlertWorker(asked, change);
    else if (alerts.updateAlert.match(change)) yield* updateAlertWorker(asked, change);
    else if (alerts.patchAlert.match(change)) yield* patchAlertWorker(asked, change);
    else yield* deleteAlertWorker(asked, change);
  } finally {
    if (yield* cancelled()) yield* put(alerts.keepChange(getTarget(change), change));
  }
}

/**
 * Makes the changes that the last sign-out has stopped, once it is known which alerts there are. A
 * form is joined with what its alert has become. A press counts only if the user has neither changed
 * nor deleted the alert since.
 */
function* makeKeptChanges() {
  // Older versions of the app have kept a press without its alert.
  const before = yield* select(getAlertsData);
  yield* take(alerts.fetchAlertsSuccess);
  const kept = Object.values(yield* select(getKeptChanges));
  if (kept.length > 0) yield* put(alerts.takeKeptChanges());
  for (const change of kept) {
    if (!isPress(change)) {
      // A copy, as what the state holds cannot be dispatched.
      yield* put({ ...change });
      continue;
    }
    const { id, shown = before.find(({ Id }) => Id === id) } = change.payload;
    const latest = yield* select(getAlertById(id));
    if (!shown || !latest || isChanged(shown, latest)) continue;
    yield* put({ ...change, payload: { ...change.payload, shown } });
    // The app may end before the press is made.
    yield* put(alerts.keepChange(getTarget(change), change));
  }
}

function* fetchAlertsWorker(asked: AskedLists, { payload }: ReturnType<typeof alerts.fetchAlerts>) {
  try {
    yield* call(alertsApi.subscribeToNewsletter);
    let known: readonly Alert[];
    let list: Alert[];
    // An answer from before a change would undo it: a new alert would disappear again.
    do {
      known = yield* select(getAlertsData);
      list = yield* call(alertsApi.getAlerts);
    } while (known !== (yield* select(getAlertsData)));
    const wasRead = yield* select(isRead);
    yield* put(alerts.fetchAlertsSuccess(getContentTypeUpdatedResult(list)));
    // Only now it is known that there are alerts in other languages.
    const hasMore = !wasRead && (yield* select(getLanguageSets)).length > 1;
    if (hasMore) yield* checkAgain(asked, [...asked.keys()]);
  } catch (error) {
    const failure = asFailedList(error);
    yield* put(alerts.fetchAlertsFail(payload.silent ? withNotice(failure, false) : failure));
  }
}

export function* alertsSaga() {
  const asked: AskedLists = new Map();
  yield* takeLatest(alerts.fetchAlerts, fetchAlertsWorker, asked);
  yield* takeEvery(alerts.checkAlert, checkAlertExistWorker, asked);
  yield* takeEvery(isChange, changeWorker, asked);
  yield* fork(watchItemAlerts);
  yield* fork(makeKeptChanges);
}
