import { getSymbols } from './alertRecord';
import { type Alert, AlertCode, type AlertSymbol } from './types';

const findAll = (alerts: readonly Alert[], symbol: string) =>
  alerts.filter((alert) => alert.Type === AlertCode.prices && getSymbols(alert).includes(symbol));

export const isPriceAlerted = (alerts: readonly Alert[], symbol: string) =>
  findAll(alerts, symbol).length > 0;

/** The alert on this price, and not one that the user has set on a group of prices. */
export const findPriceAlert = (alerts: readonly Alert[], symbol: string) =>
  findAll(alerts, symbol).find(
    (alert) =>
      getSymbols(alert).length === 1 || alert.Name?.toLowerCase().includes(symbol.toLowerCase()),
  );

export const getPriceAlertName = ({ Description = '', Symbol }: AlertSymbol) =>
  `${Description} ${Symbol}`.trim();
