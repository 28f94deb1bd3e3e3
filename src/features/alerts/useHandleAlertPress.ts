import { useDispatch, useSelector } from 'react-redux';

import { isPriceAlerted } from './priceAlerts';
import { type AlertsRoot, type AlertSymbol, getAlertsData, setPriceAlert } from './slice';

type AlertTarget = { type: 'prices'; item?: AlertSymbol };

/** Whether a price has an alert, and the press that makes one or takes it back. */
export function useHandleAlertPress({ item }: AlertTarget) {
  const dispatch = useDispatch();
  const isAlerted = useSelector(
    (state: AlertsRoot) => item !== undefined && isPriceAlerted(getAlertsData(state), item.Symbol),
  );

  const handleAlertPress = () => {
    if (!item) return;
    const symbol = { Symbol: item.Symbol, Description: item.Description };
    dispatch(setPriceAlert({ symbol, isAlerted: !isAlerted }));
  };

  return { isAlerted, handleAlertPress };
}
