import type { TrackedSymbol } from '@/features/charts/chartingPageTypes';
import { resultsOf } from '@/records/series/shapes';
import { list, number, orElse, record, required, type Shape, text } from '@/utils/shape';

import type { Client } from '../charting/client';
import { decimalsShape } from '../charting/shapes';

export type CurveInfo = TrackedSymbol & { description: string; unit: string; decimals: number };

/** `month` is the first day of the delivery, in seconds since 1970. */
export type Contract = { symbol: string; name: string; month: number; value: number };

/** A curve as assessed on a day. */
export type Curve = { key: string; symbol: CurveInfo; day: number; contracts: Contract[] };

export type Loaded = Curve | 'unknown' | 'failed';

/** The service sends days. */
const seconds: Shape<number> = {
  read(value) {
    const days = number.read(value);
    return days === undefined ? undefined : Math.floor(days) * 86_400;
  },
};

const infoShape = record<CurveInfo>({
  name: required(text),
  description: orElse(text, ''),
  unit: orElse(text, ''),
  decimals: orElse(decimalsShape, 3),
  market_data_category: text,
  delivery_region: text,
  commodity: text,
});

const curveShape = record<Curve>({
  key: required(text),
  symbol: required(infoShape),
  day: required(seconds),
  contracts: list(
    record<Contract>({
      symbol: required(text),
      name: orElse(text, ''),
      month: required(seconds),
      value: required(number),
    }),
  ),
});

const inOrder = (contracts: readonly Contract[]) =>
  [...new Map(contracts.map((one) => [one.month, one])).values()].sort(
    (one, other) => one.month - other.month,
  );

/** Loads and keeps the page's market data. */
export function createDatafeed(client: Client, base: string) {
  const loaded = new Map<string, Loaded>();
  const running = new Map<string, Promise<void>>();

  /** Loads all wanted curves with one request. */
  async function fetchCurves(keys: readonly string[]) {
    const answer = await client
      .read(resultsOf(curveShape), `${base}/curvedata`, { keys })
      .catch(() => undefined);
    for (const key of keys) {
      running.delete(key);
      const curve = answer?.results.find((one) => one.key === key);
      if (curve) loaded.set(key, { ...curve, contracts: inOrder(curve.contracts) });
      // If the service cannot be reached, the old data stays.
      else if (typeof loaded.get(key) !== 'object') loaded.set(key, answer ? 'unknown' : 'failed');
    }
  }

  return {
    /** Undefined until the first answer. */
    get: (key: string) => loaded.get(key),

    /**
     * Loads curves that are missing or have failed; with `isRefresh` also the latest assessments
     * again.
     */
    async load(keys: readonly string[], isRefresh = false) {
      // Data that is no longer on the chart is not refreshed, so it must not be used again later.
      for (const key of loaded.keys()) if (!keys.includes(key)) loaded.delete(key);
      const untilLoaded = () => Promise.all(keys.flatMap((key) => running.get(key) ?? []));
      // The answer that is on its way may be older than the reason for this refresh.
      if (isRefresh) await untilLoaded();
      const isDue = (key: string) =>
        (loaded.get(key) ?? 'failed') === 'failed' || (isRefresh && !key.includes('_'));
      const due = keys.filter((key) => !running.has(key) && isDue(key));
      if (due.length > 0) {
        const request = fetchCurves(due);
        for (const key of due) running.set(key, request);
      }
      await untilLoaded();
    },

    search: async (query: string) =>
      (await client.read(resultsOf(infoShape), `${base}/curves?${new URLSearchParams({ query })}`))
        .results,
  };
}

export type Datafeed = ReturnType<typeof createDatafeed>;
