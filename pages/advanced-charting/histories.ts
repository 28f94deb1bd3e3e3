import { RefusedError } from '../charting/client';
import { DAY } from './bars';
import type { Datafeed, History } from './datafeed';
import type { SeriesSpec } from './state';

export type Loaded = History | 'unknown' | 'failed';

/** A refresh reads so far back, for prices that were corrected. */
const OVERLAP = 7 * DAY;

const getId = ({ key, currency, uom, calculation }: SeriesSpec) =>
  JSON.stringify([calculation ?? key, currency, uom]);

/** The histories of the series on the chart. One that has not changed stays the same object. */
export function createHistories(datafeed: Datafeed) {
  const loaded = new Map<string, Loaded>();
  const running = new Map<string, Promise<Loaded>>();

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

  /** Gives what is known already, but tries again what has failed. */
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
    // What is drawn stays when the service cannot be reached.
    const recent = await datafeed.loadHistory(spec, from).catch(() => undefined);
    const fresh = recent?.bars.filter(({ time }) => time >= from) ?? [];
    const kept = known.bars.filter(({ time }) => time < from);
    if (
      fresh.length === 0 ||
      JSON.stringify(fresh) === JSON.stringify(known.bars.slice(kept.length))
    )
      return;
    loaded.set(id, { ...known, bars: [...kept, ...fresh] });
  }

  return {
    load,
    refresh,
    /** Nothing before its first answer. */
    get: (spec: SeriesSpec) => loaded.get(getId(spec)),
    /** What has left the chart is no longer refreshed, and would come back out of date. */
    keepOnly(specs: readonly SeriesSpec[]) {
      const ids = specs.map(getId);
      for (const id of loaded.keys()) if (!ids.includes(id)) loaded.delete(id);
    },
  };
}
