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

import { type Client, LostError, rest } from './client';

export type LayoutPayload = { symbol: string; resolution: string; layout: unknown };

export type SavedLayout = ChartLayout & { state: unknown };

const ATTEMPTS = 3;

const createdShape = record<{ id: string }>({ id: required(text) });

type StoreOptions = {
  /** The address of the user's preferences. */
  base: string;
  chartType: LayoutChartType;
  /** Whether saved layouts belong to the chart of a workspace. */
  isOfWidget?: boolean;
};

/** The saved layouts of one kind of chart: the user's own, and the shared ones. */
export function createLayoutStore(
  client: Client,
  { base, chartType, isOfWidget = false }: StoreOptions,
) {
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

  const loadBoth = async (pageSize: number) =>
    (await Promise.all([load(false, pageSize), load(true, pageSize)])).flat();

  // Saves run one after the other. Otherwise two saves under a new name would create two layouts.
  let queue: Promise<unknown> = Promise.resolve();
  function inTurn<Result>(change: () => Promise<Result>) {
    const result = queue.then(change);
    queue = result.catch(() => {});
    return result;
  }

  async function write(name: string, payload: LayoutPayload, attempts = ATTEMPTS): Promise<string> {
    const known = (await load(false, LAYOUT_PAGE_SIZES.all)).find(
      // A widget may show a layout that was saved for all charts.
      (one) => one.name === name && (isOfWidget || !one.isOfWidget),
    );
    const body = {
      configKey: { chartType, name },
      payload: { ...payload, isOfWidget: known?.isOfWidget ?? isOfWidget },
    };
    try {
      if (!known) return (await client.create(createdShape, getUrl(), body)).id;
      await client.replace(getOwnUrl(known.id), body);
      return known.id;
    } catch (error) {
      if (!(error instanceof LostError) || attempts === 1) throw error;
      // If the service has created it, the next attempt finds it.
      await rest();
      return write(name, payload, attempts - 1);
    }
  }

  return {
    /** The layouts from which the user can choose. */
    list: async () =>
      (await loadBoth(LAYOUT_PAGE_SIZES.all)).filter((layout) => !layout.isOfWidget),
    getLast: () => findLastLayout(loadBoth),
    getById: async (id: string) =>
      (await loadBoth(LAYOUT_PAGE_SIZES.all)).find((layout) => layout.id === id),
    /** Replaces the user's layout of the same name, if there is one. Returns its id. */
    save: (name: string, payload: LayoutPayload) => inTurn(() => write(name, payload)),
    rename: (id: string, name: string) =>
      inTurn(() => client.replace(getOwnUrl(id), { configKey: { chartType, name } })),
    remove: (id: string) => inTurn(() => client.remove(getOwnUrl(id))),
  };
}

export type LayoutStore = ReturnType<typeof createLayoutStore>;
