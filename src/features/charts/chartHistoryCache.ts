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

/** The latest by symbol and first day. Kept until the app ends. */
const chartHistoryCache = new Map<string, Entry>();

const keyOf = (symbol: string, fromDate: string) => `${symbol}_${fromDate}`;

/** The history that was loaded last, and whether that was for this very price. */
export function getCache(symbol: string, fromDate: string, price: PriceFields) {
  const entry = chartHistoryCache.get(keyOf(symbol, fromDate));
  if (!entry) return undefined;
  const isCurrent =
    entry.Price === price.Price &&
    (entry.High ?? '') === (price.High ?? '') &&
    (entry.Low ?? '') === (price.Low ?? '') &&
    entry.DeltaPrice === price.DeltaPrice;
  return { data: entry.data, isCurrent };
}

export function storeCache(symbol: string, fromDate: string, entry: Entry): void {
  chartHistoryCache.set(keyOf(symbol, fromDate), entry);
}
