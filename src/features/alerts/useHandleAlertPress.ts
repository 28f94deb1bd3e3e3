import { useDispatch, useSelector } from 'react-redux';

import { getReportUniqueId, isActive } from './alertRecord';
import { isPriceAlerted } from './priceAlerts';
import { getAlertByUniqueId, getAlertsData } from './selectors';
import { type AlertsRoot, setPriceAlert, setReportAlert } from './slice';
import type { AlertReport, AlertSymbol } from './types';

type AlertTarget = { type: 'prices'; item?: AlertSymbol } | { type: 'reports'; item?: AlertReport };

function hasAlert(state: AlertsRoot, { type, item }: AlertTarget) {
  if (!item) return false;
  return type === 'prices'
    ? isPriceAlerted(getAlertsData(state), item.Symbol)
    : isActive(getAlertByUniqueId(getReportUniqueId(item))(state));
}

/**
 * Whether a price or a report has an alert that is not paused, and the handler that creates, resumes
 * or deletes it.
 */
export function useHandleAlertPress(target: AlertTarget) {
  const dispatch = useDispatch();
  const isAlerted = useSelector((state: AlertsRoot) => hasAlert(state, target));

  const handleAlertPress = () => {
    const { type, item } = target;
    if (!item) return;
    if (type === 'prices') {
      const symbol = { Symbol: item.Symbol, Description: item.Description };
      dispatch(setPriceAlert({ symbol, isAlerted: !isAlerted }));
    } else {
      dispatch(setReportAlert({ report: item, isAlerted: !isAlerted }));
    }
  };

  return { isAlerted, handleAlertPress };
}
