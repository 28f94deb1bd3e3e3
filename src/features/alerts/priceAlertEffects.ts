import { actionChannel, put, select, take } from 'typed-redux-saga';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { callApart } from '@/store/callApart';
import { getFreeName } from '@/utils/getFreeName';

import { findPriceAlert, getPriceAlertName, isPriceAlerted } from './priceAlerts';
import { getAlertsData, getAlertsIsLoading, getNames } from './selectors';
import { addAlert, deleteAlert, setPriceAlert } from './slice';

function* setPriceAlertWorker({
  payload: { symbol, isAlerted },
}: ReturnType<typeof setPriceAlert>) {
  while (yield* select(getAlertsIsLoading)) yield* take('*');

  const alerts = yield* select(getAlertsData);
  if (isPriceAlerted(alerts, symbol.Symbol) === isAlerted) return;
  if (isAlerted) {
    const name = getFreeName(yield* select(getNames), getPriceAlertName(symbol));
    yield* put(addAlert({ type: 'prices', name, items: [symbol.Symbol] }));
    return;
  }

  const alert = findPriceAlert(alerts, symbol.Symbol);
  if (alert) yield* put(deleteAlert({ id: alert.Id }));
  else
    NavigationService.getNotificationManager()?.show({ message: t('alertsNews.noAlertMessage') });
}

/**
 * Handles the user's presses one after another, so that a second press does not create a second
 * alert while the first is still being made.
 */
export function* watchPriceAlerts() {
  const requests = yield* actionChannel(setPriceAlert);
  while (true) yield* callApart(setPriceAlertWorker, yield* take(requests));
}
