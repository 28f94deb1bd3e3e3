import type { AlertSymbol } from './slice';
import { type Alert, AlertCode } from './types';

const getSymbols = ({ Values, Criterias }: Alert) => Values ?? Criterias?.[0]?.[0]?.Values ?? [];

const findAll = (alerts: readonly Alert[], symbol: string) =>
  alerts.filter((alert) => alert.Type === AlertCode.Prices && getSymbols(alert).includes(symbol));

export const isPriceAlerted = (alerts: readonly Alert[], symbol: string) =>
  findAll(alerts, symbol).length > 0;

/** The alert on this price, and not one that the user has set on a group of prices. */
export const findPriceAlert = (alerts: readonly Alert[], symbol: string) =>
  findAll(alerts, symbol).find(
    (alert) =>
      getSymbols(alert).length === 1 || alert.Name?.toLowerCase().includes(symbol.toLowerCase()),
  );

/** What a new alert on a price is called: numbered when there are alerts of that name. */
export function getPriceAlertName(
  alerts: readonly Alert[],
  { Description = '', Symbol }: AlertSymbol,
): string {
  const name = `${Description} ${Symbol}`.trim();
  const taken = new Set(alerts.map(({ Name = '' }) => Name.toLowerCase()));
  let free = name;
  for (let number = 1; taken.has(free.toLowerCase()); number += 1) free = `${name} ${number}`;
  return free;
}
