import {
  findLastLayout,
  getChartMetaData,
  getLayoutQuery,
  LAYOUT_PAGE_SIZES,
  LAYOUT_TYPE,
  type LayoutChartType,
} from '@/features/charts/layoutSummaries';
import { layoutShape } from '@/features/charts/shapes';
import type { ChartLayout } from '@/features/charts/types';
import { resultsOf } from '@/records/series/shapes';
import { record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import type { Client } from './client';

export type LayoutPayload = { symbol: string; resolution: string; layout: unknown };

export type SavedLayout = ChartLayout & { state: unknown };

const createdShape = record<{ id: string }>({ id: required(text) });

/** The saved layouts of one kind of chart: the user's own, and the shared ones. */
export function createLayoutStore(client: Client, base: string, chartType: LayoutChartType) {
  const getUrl = (isPublic = false) =>
    `${base}/v1/${isPublic ? 'public-' : ''}configurations/${LAYOUT_TYPE}`;
  const getOwnUrl = (id: string) => `${getUrl()}/${toSegment(id)}`;

  async function load(isPublic: boolean, pageSize: number): Promise<SavedLayout[]> {
    const { results } = await client.read(
      resultsOf(layoutShape),
      `${getUrl(isPublic)}?${getLayoutQuery(chartType, pageSize)}`,
    );
    return results.flatMap((one) =>
      getChartMetaData([], [one], chartType, isPublic).map((summary) => ({
        ...summary,
        state: one.payload.layout,
      })),
    );
  }

  const list = async (pageSize: number = LAYOUT_PAGE_SIZES.all) =>
    (await Promise.all([load(false, pageSize), load(true, pageSize)])).flat();

  // Saves run one after the other. Otherwise two saves under a new name would create two layouts.
  let queue: Promise<unknown> = Promise.resolve();
  function inTurn<Result>(change: () => Promise<Result>) {
    const result = queue.then(change);
    queue = result.catch(() => {});
    return result;
  }

  return {
    list,
    getLast: async () => findLastLayout(await list(LAYOUT_PAGE_SIZES.recent)),
    /** Replaces the user's layout of the same name, if there is one. Returns its id. */
    save: (name: string, payload: LayoutPayload) =>
      inTurn(async () => {
        const body = { configKey: { chartType, name }, payload };
        const known = (await load(false, LAYOUT_PAGE_SIZES.all)).find((one) => one.name === name);
        if (!known) return (await client.read(createdShape, getUrl(), body)).id;
        await client.send('PATCH', getOwnUrl(known.id), body);
        return known.id;
      }),
    rename: (id: string, name: string) =>
      inTurn(() => client.send('PATCH', getOwnUrl(id), { configKey: { chartType, name } })),
    remove: (id: string) => inTurn(() => client.send('DELETE', getOwnUrl(id))),
  };
}

export type LayoutStore = ReturnType<typeof createLayoutStore>;
