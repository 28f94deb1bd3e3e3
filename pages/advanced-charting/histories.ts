import { createAnswerOrder } from '@/store/createAnswerOrder';

import { RefusedError } from '../charting/client';
import { DAY } from './bars';
import type { Datafeed, History } from './datafeed';
import type { SeriesSpec } from './state';

export type Loaded = History | 'unknown' | 'failed';

/** A refresh reads the last week again, since prices may have been corrected. */
const OVERLAP = 7 * DAY;

const getId = ({ key, currency, uom, calculation }: SeriesSpec) =>
  JSON.stringify([calculation ?? key, currency, uom]);

/**
 * The histories of the series on the chart. A history that did not change stays the same object.
 */
export function createHistories(datafeed: Datafeed) {
  const loaded = new Map<string, Loaded>();
  const running = new Map<string, Promise<Loaded>>();
  const beginRefresh = createAnswerOrder();

  async function fetchAll(spec: SeriesSpec, id: string) {
    const result = await datafeed
      .loadHistory(spec)
      .catch((error: unknown): Loaded =>
        error instanceof RefusedError && error.status === 404 ? 'unknown' : 'failed',
      );
    running.delete(id);
    loaded.set(id, result);
    return result;
  }

  /** Returns a loaded history at once. A load that failed is tried again. */
  function load(spec: SeriesSpec): Promise<Loaded> {
    const id = getId(spec);
    const known = loaded.get(id);
    if (known && known !== 'failed') return Promise.resolve(known);
    const request = running.get(id) ?? fetchAll(spec, id);
    running.set(id, request);
    return request;
  }

  async function refresh(spec: SeriesSpec) {
    const id = getId(spec);
    const known = await load(spec);
    const last = typeof known === 'object' && known.bars.at(-1);
    if (!last) return;
    const from = last.time - OVERLAP;
    const isNewer = beginRefresh();
    // If the service cannot be reached, the old data stays.
    const recent = await datafeed.loadHistory(spec, from).catch(() => undefined);
    const fresh = recent?.bars.filter(({ time }) => time >= from) ?? [];
    const held = loaded.get(id);
    if (fresh.length === 0 || typeof held !== 'object' || !isNewer(id)) return;
    const kept = held.bars.filter(({ time }) => time < from);
    if (JSON.stringify(fresh) === JSON.stringify(held.bars.slice(kept.length))) return;
    loaded.set(id, { ...held, bars: [...kept, ...fresh] });
  }

  return {
    load,
    refresh,
    /** Undefined until the first answer. */
    get: (spec: SeriesSpec) => loaded.get(getId(spec)),
    /** Data that is no longer on the chart is not refreshed, so it must not be used again later. */
    keepOnly(specs: readonly SeriesSpec[]) {
      const ids = specs.map(getId);
      for (const id of loaded.keys()) if (!ids.includes(id)) loaded.delete(id);
    },
  };
}
