import { getSymbols, isActive } from './alertRecord';
import { type Alert, AlertCode, type AlertSymbol } from './types';

/** The alerts on a price: its own, and those that the user has set on a group of prices. */
export const findPriceAlerts = (alerts: readonly Alert[], symbol: string) =>
  alerts.filter((alert) => alert.Type === AlertCode.prices && getSymbols(alert).includes(symbol));

export const isPriceAlerted = (alerts: readonly Alert[], symbol: string) =>
  findPriceAlerts(alerts, symbol).some(isActive);

/** The alert on this price alone. */
export const findPriceAlert = (alerts: readonly Alert[], symbol: string) =>
  findPriceAlerts(alerts, symbol).find((alert) => getSymbols(alert).length === 1);

export const getPriceAlertName = ({ Description = '', Symbol }: AlertSymbol) =>
  `${Description} ${Symbol}`.trim();
