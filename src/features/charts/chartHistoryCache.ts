import type { HistoryPoint } from '@/records/prices/symbolHistory';

type PriceValue = string | number | null;

/** The fields that a history depends on: a new price means another last point. */
export type PriceFields = {
  Price?: PriceValue;
  High?: PriceValue;
  Low?: PriceValue;
  DeltaPrice?: PriceValue;
};

type Entry = PriceFields & { data: HistoryPoint[] };

/** By symbol and price, and then by the first day. Kept until the app ends. */
const chartHistoryCache = new Map<string, Map<string, Entry>>();

const keyOf = (symbol: string, { Price }: PriceFields) => `${symbol}_${Price}`;

/** The history that was loaded for this very price, or null. */
export function getCache(
  symbol: string,
  fromDate: string,
  price: PriceFields,
): HistoryPoint[] | null {
  const entry = chartHistoryCache.get(keyOf(symbol, price))?.get(fromDate);
  const isSame =
    entry?.Price === price.Price &&
    (entry?.High ?? '') === (price.High ?? '') &&
    (entry?.Low ?? '') === (price.Low ?? '') &&
    entry?.DeltaPrice === price.DeltaPrice;
  return entry && isSame ? entry.data : null;
}

export function storeCache(
  symbol: string,
  fromDate: string,
  { Price, High, Low, DeltaPrice, data }: Entry,
): void {
  const key = keyOf(symbol, { Price });
  const histories = chartHistoryCache.get(key) ?? new Map<string, Entry>();
  chartHistoryCache.set(
    key,
    histories.set(fromDate, { Price, High: High ?? '', Low: Low ?? '', DeltaPrice, data }),
  );
}
