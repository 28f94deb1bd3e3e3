/*
 * Turns a press on a price or report into a request to add or delete its alert. Presses queue in a
 * channel, and each waits until the alerts have loaded before it is compared with the stored ones.
 * The workers only dispatch actions or show a notice; they do not send requests themselves.
 */
import { actionChannel, put, select, take } from 'typed-redux-saga';

import { t } from '@/i18n/t';
import { callApart } from '@/store/callApart';
import { getFreeName } from '@/utils/getFreeName';

import { getReportUniqueId, isActive } from './alertRecord';
import { showAlertNotice } from './manageAlert';
import { findPriceAlert, findPriceAlerts, getPriceAlertName, isPriceAlerted } from './priceAlerts';
import { getAlertByUniqueId, getAlertsData, getAlertsIsLoading, getNames } from './selectors';
import { addAlert, deleteAlert, setPriceAlert, setReportAlert } from './slice';

function* setPriceAlertWorker({ symbol, isAlerted }: ReturnType<typeof setPriceAlert>['payload']) {
  const alerts = yield* select(getAlertsData);
  // The press carries the wanted state, not a toggle, so a repeated press for a state already
  // reached does nothing.
  if (isPriceAlerted(alerts, symbol.Symbol) === isAlerted) return;
  if (isAlerted) {
    const name = getFreeName(yield* select(getNames), getPriceAlertName(symbol));
    yield* put(addAlert({ type: 'prices', name, items: [symbol.Symbol] }));
    return;
  }

  const active = alerts.filter(isActive);
  const alert = findPriceAlert(active, symbol.Symbol);
  if (alert) {
    yield* put(deleteAlert({ id: alert.Id }));
    return;
  }
  // The other prices keep theirs, unless the user takes it from them.
  const [group] = findPriceAlerts(active, symbol.Symbol);
  // Only an alert that also covers other prices is left. Deleting it would silence those too, so
  // the user gets a notice that leads to its sheet.
  if (group) {
    const name = group.Name || t('alerts.untitled');
    showAlertNotice(t('alerts.ofPrice', { name }), { id: group.Id, type: 'prices' });
  }
}

function* setReportAlertWorker({
  report,
  isAlerted,
}: ReturnType<typeof setReportAlert>['payload']) {
  const alert = yield* select(getAlertByUniqueId(getReportUniqueId(report)));
  // A stored alert that is not active does not stop a new one: with `isAlerted` true, the code
  // below adds an alert.
  if (isActive(alert) === isAlerted) return;
  yield* put(
    alert && !isAlerted
      ? deleteAlert({ id: alert.Id })
      : addAlert({ type: 'reports', name: report.ReportName, itemData: report }),
  );
}

function* setItemAlert(request: ReturnType<typeof setPriceAlert | typeof setReportAlert>) {
  // Any action may end the loading, so the state is read again after each one. Deciding earlier
  // could miss an existing alert.
  while (yield* select(getAlertsIsLoading)) yield* take('*');
  yield* setPriceAlert.match(request)
    ? setPriceAlertWorker(request.payload)
    : setReportAlertWorker(request.payload);
}

/**
 * Handles the user's presses on prices and reports one after another, so that a second press does
 * not create a second alert while the first is still being made.
 */
export function* watchItemAlerts() {
  // The channel is opened before the loop and keeps presses that arrive while an earlier one is
  // being handled.
  const requests = yield* actionChannel<Parameters<typeof setItemAlert>[0]>([
    setPriceAlert.type,
    setReportAlert.type,
  ]);
  while (true) yield* callApart(setItemAlert, yield* take(requests));
}
