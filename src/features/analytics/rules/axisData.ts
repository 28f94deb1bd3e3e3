import { isSameName } from '@/utils/compare';

import { addUp } from './formats';
import { indexByKey } from './series';

type Described = {
  key: string;
  uom?: string;
  currency?: string;
  geography?: readonly string[];
  metadata?: Readonly<Record<string, unknown>>;
};

type Valued = { key: string; data: readonly { value?: unknown }[] };

/** One series on one axis of a cumulative chart. */
export type AxisDatum = {
  key: string;
  /** Its value of the lookup field, by which the two axes are paired; its key if it has none. */
  label: string;
  uom?: string;
  currency?: string;
  colorGroup: string;
  sum: number;
  geography?: string;
};

/** A series without values is left out. */
export function createAxisData(
  results: readonly Described[],
  series: readonly Valued[],
  lookUp: string,
): AxisDatum[] {
  const byKey = indexByKey(series);
  return results.flatMap(({ key, uom, currency, geography, metadata = {} }) => {
    const points = byKey.get(key)?.data;
    if (!points) return [];
    const label = Object.entries(metadata).find(([name]) => isSameName(name, lookUp))?.[1];
    return {
      key,
      label: String(label ?? key),
      uom,
      currency,
      colorGroup: key,
      sum: Number(addUp(points.map(({ value }) => value)).toFixed(2)),
      geography: geography?.[0],
    };
  });
}
