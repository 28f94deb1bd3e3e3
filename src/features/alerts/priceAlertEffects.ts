import { actionChannel, call, put, select, take } from 'typed-redux-saga';

import { createPriceProfileSelectors, type PriceProfilesRoot } from '@/features/prices/selectors';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { trackCreateAlert, trackDeleteAlert } from '@/services/usage/alertEvents';
import { callApart } from '@/store/callApart';

import { readDelivery, showCreatedNotice } from './newAlerts';
import { findPriceAlert, getPriceAlertName, isPriceAlerted } from './priceAlerts';
import { alertsApi } from './service';
import {
  addAlertFail,
  addAlertSuccess,
  type AlertSymbol,
  deleteAlertFail,
  deleteAlertSuccess,
  fetchAlertsFail,
  fetchAlertsSuccess,
  getAlertsData,
  isAlertListLoading,
  setPriceAlert,
} from './slice';
import type { PriceAlertInput } from './types';

function* addPriceAlert(symbol: AlertSymbol) {
  try {
    const alerts = yield* select(getAlertsData);
    const input: PriceAlertInput = {
      ...(yield* call(readDelivery)),
      type: 'prices',
      name: getPriceAlertName(alerts, symbol),
      items: [symbol.Symbol],
    };
    const alert = yield* call(alertsApi.createAlert, input);
    yield* put(addAlertSuccess(alert));
    yield* call(showCreatedNotice, alert);
  } catch (error) {
    yield* put(addAlertFail(error));
    return;
  }

  const { getItemById } = createPriceProfileSelectors(symbol.Symbol);
  const { symbolMetadata } = yield* select((state: PriceProfilesRoot) => getItemById(state));
  const rows = symbolMetadata?.MetadataRows;
  void trackCreateAlert({
    alert_type: 'prices',
    geography: rows?.Geography ?? rows?.['Delivery Region'],
    commodity: rows?.Commodity,
    symbol: symbol.Symbol,
    market_data_category: rows?.['Market Data Category'],
  });
}

function* deletePriceAlert(symbol: AlertSymbol) {
  const alert = findPriceAlert(yield* select(getAlertsData), symbol.Symbol);
  if (!alert) {
    const message = t('alertsNews.noAlertMessage');
    NavigationService.getNotificationManager()?.show({ message });
    return;
  }
  const id = alert.Id;
  try {
    yield* call(alertsApi.deleteAlert, id);
    yield* put(deleteAlertSuccess({ id }));
    void trackDeleteAlert('prices');
  } catch (error) {
    yield* put(deleteAlertFail({ id, error }));
  }
}

function* setPriceAlertWorker({
  payload: { symbol, isAlerted },
}: ReturnType<typeof setPriceAlert>) {
  if (yield* select(isAlertListLoading)) yield* take([fetchAlertsSuccess, fetchAlertsFail]);

  const isSo = isPriceAlerted(yield* select(getAlertsData), symbol.Symbol) === isAlerted;
  if (!isSo) yield* call(isAlerted ? addPriceAlert : deletePriceAlert, symbol);
}

/**
 * Does what the user wants one after the other: who presses again while the first alert is still
 * being made does not get a second one.
 */
export function* watchPriceAlerts() {
  const requests = yield* actionChannel(setPriceAlert);
  while (true) yield* callApart(setPriceAlertWorker, yield* take(requests));
}
