import type { HistoryPoint } from '@/records/prices/symbolHistory';
import { subscribeSignInMark } from '@/store/signInMark';

type PriceValue = string | number | null;

/** The fields that a history depends on: a new price means another last point. */
export type PriceFields = {
  Price?: PriceValue;
  High?: PriceValue;
  Low?: PriceValue;
  DeltaPrice?: PriceValue;
};

/** The latest by symbol and first day, with the price for which it was loaded. */
const latest = new Map<string, { price: string; data: HistoryPoint[] }>();

/**
 * The last ones by their price, too: in a feed of alerts, each row of a symbol has the price of its
 * time.
 */
const ofPrices = new Map<string, HistoryPoint[]>();
const MOST_PRICES = 300;

// The next user may have no right to them.
subscribeSignInMark(() => {
  latest.clear();
  ofPrices.clear();
});

const keyOf = (symbol: string, fromDate: string) => `${symbol}_${fromDate}`;

export const priceKeyOf = (key: string, { Price, High, Low, DeltaPrice }: PriceFields) =>
  JSON.stringify([key, Price, High ?? '', Low ?? '', DeltaPrice]);

/** The history that was loaded for this very price, or else the latest one. */
export function getCache(symbol: string, fromDate: string, fields: PriceFields) {
  const key = keyOf(symbol, fromDate);
  const price = priceKeyOf(key, fields);
  const last = latest.get(key);
  const own = last?.price === price ? last.data : ofPrices.get(price);
  const data = own ?? last?.data;
  return data && { data, isCurrent: data === own };
}

export function storeCache(
  symbol: string,
  fromDate: string,
  fields: PriceFields,
  data: HistoryPoint[],
): void {
  const key = keyOf(symbol, fromDate);
  const price = priceKeyOf(key, fields);
  latest.set(key, { price, data });
  ofPrices.delete(price);
  ofPrices.set(price, data);
  const [oldest] = ofPrices.keys();
  if (ofPrices.size > MOST_PRICES && oldest !== undefined) ofPrices.delete(oldest);
}
