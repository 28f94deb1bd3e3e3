import { dequal } from 'dequal';

import {
  findLastLayout,
  getChartMetaData,
  getLayoutQuery,
  LAYOUT_TYPE,
  type LayoutChartType,
} from '@/features/charts/layoutSummaries';
import { layoutShape } from '@/features/charts/shapes';
import type { ChartLayout } from '@/features/charts/types';
import { resultsOf } from '@/records/series/shapes';
import { createTurns } from '@/services/http/createTurns';
import { record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { type Client, LostError, RefusedError, rest } from './client';
import { texts } from './page';

export type LayoutPayload = {
  symbol: string;
  resolution: string;
  layout: unknown;
  /**
   * How many of the last days were in view, or "Infinity". Beside the layout, since who looks at
   * another period has changed nothing.
   */
  days?: string;
};

/** `state` is undefined if this page cannot read it, as when the web platform has written it. */
export type SavedLayout = ChartLayout & Pick<LayoutPayload, 'days'> & { state: unknown };

const ATTEMPTS = 3;

const createdShape = record<{ id: string }>({ id: required(text) });

type StoreOptions = {
  /** The address of the user's preferences. */
  base: string;
  chartType: LayoutChartType;
  /** Whether saved layouts belong to the chart of a workspace. */
  isOfWidget?: boolean;
  readState: (value: unknown) => unknown;
};

/** The service returns a state without the members that have no value. */
export const toStored = (state: unknown): unknown => JSON.parse(JSON.stringify(state));

/** The saved layouts of one kind of chart: the user's own, and the shared ones. */
export function createLayoutStore(
  client: Client,
  { base, chartType, isOfWidget = false, readState }: StoreOptions,
) {
  const getUrl = (isPublic = false) =>
    `${base}/v1/${isPublic ? 'public-' : ''}configurations/${LAYOUT_TYPE}`;
  const getOwnUrl = (id: string) => `${getUrl()}/${toSegment(id)}`;

  async function load(isPublic: boolean): Promise<SavedLayout[]> {
    const { results } = await client.read(
      resultsOf(layoutShape),
      `${getUrl(isPublic)}?${getLayoutQuery(chartType)}`,
    );
    return results.flatMap((one) =>
      getChartMetaData([], [one], chartType, isPublic).map((summary) => ({
        ...summary,
        state: readState(one.payload.layout),
        days: one.payload.days,
      })),
    );
  }

  const loadBoth = async () => (await Promise.all([load(false), load(true)])).flat();

  // Saves run one after the other. Otherwise two saves under a new name would create two layouts.
  const takeTurn = createTurns();
  const inTurn = <Result>(change: () => Promise<Result>) => takeTurn(chartType, change);

  /** The layout of a widget follows its workspace, which joins the changes of all devices. */
  const mayReplace = ({ state, isOfWidget: isMirror }: SavedLayout, own: readonly unknown[]) =>
    state !== undefined && (isMirror || own.some((one) => dequal(readState(toStored(one)), state)));

  async function write(
    name: string,
    payload: LayoutPayload,
    own: readonly unknown[],
    attempts = ATTEMPTS,
  ): Promise<{ id: string; name: string }> {
    const known = (await load(false)).find(
      // A widget may show a layout that was saved for all charts.
      (one) => one.name === name && (isOfWidget || !one.isOfWidget),
    );
    if (known && !mayReplace(known, own)) return write(`${name} (${texts.copy})`, payload, own);
    const body = {
      configKey: { chartType, name },
      payload: { ...payload, isOfWidget: known?.isOfWidget ?? isOfWidget },
    };
    try {
      if (known) await client.replace(getOwnUrl(known.id), body);
      const { id } = known ?? (await client.create(createdShape, getUrl(), body));
      return { id, name };
    } catch (error) {
      if (!(error instanceof LostError) || attempts === 1) throw error;
      // If the service has created it, the next attempt finds it.
      await rest();
      return write(name, payload, own, attempts - 1);
    }
  }

  return {
    /** The layouts from which the user can choose. */
    list: async () => (await loadBoth()).filter((layout) => !layout.isOfWidget),
    getLast: async () => findLastLayout(await loadBoth()),
    getById: async (id: string) => (await loadBoth()).find((layout) => layout.id === id),
    /**
     * Replaces the user's layout of the same name if its state is one of `own`, which this chart has
     * opened or saved. Otherwise it stays, and the new one gets a name of its own.
     */
    save: (name: string, payload: LayoutPayload, own: readonly unknown[]) =>
      inTurn(() => write(name, payload, own)),
    /** Resolves to false if the layout does not exist any more. */
    rename: (id: string, name: string) =>
      inTurn(async () => {
        try {
          await client.replace(getOwnUrl(id), { configKey: { chartType, name } });
          return true;
        } catch (error) {
          if (error instanceof RefusedError && error.status === 404) return false;
          throw error;
        }
      }),
    remove: (id: string) => inTurn(() => client.remove(getOwnUrl(id))),
  };
}

export type LayoutStore = ReturnType<typeof createLayoutStore>;
