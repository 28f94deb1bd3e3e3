import { getOwn } from '@/utils/getOwn';

import { DEFAULT_OPACITY } from './constants';
import { getKey, joinKey } from './keys';
import type { LegendEntry, LegendOpacities, MapSharedData } from './types';

type LegendKeys = MapSharedData['legendsMapDict'];
type LegendName = Omit<LegendEntry, 'legend'>;

/** A layer's opacity is stored with its legend, which may have the id of another layer. */
export const getLegendKey = (layerKey: string, legendsMapDict: LegendKeys) =>
  getOwn(legendsMapDict, layerKey) ?? layerKey;

export const getKeyOfLegend = ({ mapserviceName, layerId }: LegendName) =>
  joinKey(getKey(mapserviceName), layerId);

/** In percent. */
export const getOpacity = (legendKey: string, opacities: LegendOpacities) =>
  Object.values(opacities)
    .flat()
    .find((entry) => getKeyOfLegend(entry) === legendKey)?.opacity ?? DEFAULT_OPACITY;

/** The same record with one opacity changed or added. */
export function withOpacity(
  opacities: LegendOpacities,
  { layerName, layerId, mapserviceName }: LegendName,
  opacity: number,
): LegendOpacities {
  const others = getOwn(opacities, mapserviceName)?.filter((entry) => entry.layerId !== layerId);
  const entry = { layerName, layerId, mapserviceName, opacity };
  return { ...opacities, [mapserviceName]: [...(others ?? []), entry] };
}
