import { useSelector, useStore } from 'react-redux';

import { getReportUniqueId } from './alertRecord';
import { isPriceAlerted } from './priceAlerts';
import { getAlertByUniqueId, getAlertsData, getAlertsIsLoading } from './selectors';
import { addAlert, type AlertsRoot, deleteAlert, setPriceAlert } from './slice';
import type { AlertReport, AlertSymbol } from './types';

type AlertTarget = { type: 'prices'; item?: AlertSymbol } | { type: 'reports'; item?: AlertReport };

const findReportAlert = (state: AlertsRoot, report: AlertReport) =>
  getAlertByUniqueId(getReportUniqueId(report))(state);

function hasAlert(state: AlertsRoot, { type, item }: AlertTarget) {
  if (!item) return false;
  return type === 'prices'
    ? isPriceAlerted(getAlertsData(state), item.Symbol)
    : findReportAlert(state, item) !== undefined;
}

/** Whether a price or a report has an alert, and the handler that creates or deletes it. */
export function useHandleAlertPress(target: AlertTarget) {
  const { dispatch, getState } = useStore<AlertsRoot>();
  const isAlerted = useSelector((state: AlertsRoot) => hasAlert(state, target));

  const handleAlertPress = () => {
    const { type, item } = target;
    if (!item) return;
    if (type === 'prices') {
      const symbol = { Symbol: item.Symbol, Description: item.Description };
      dispatch(setPriceAlert({ symbol, isAlerted: !isAlerted }));
    } else if (!getAlertsIsLoading(getState())) {
      const alert = findReportAlert(getState(), item);
      dispatch(
        alert
          ? deleteAlert({ id: alert.Id })
          : addAlert({ type, name: item.ReportName, itemData: item }),
      );
    }
  };

  return { isAlerted, handleAlertPress };
}
