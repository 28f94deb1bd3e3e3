import { boundingExtent, buffer } from 'ol/extent.js';
import type OlMap from 'ol/Map.js';

import { debounce } from '@/utils/debounce';

import { tell } from './tell';

const geometryType = 'esriGeometryEnvelope';

/** Turning the device ends two moves at the world's edge. */
const REST_TIME = 100;

/** In points either way: a query knows no tolerance, and no finger hits a point. */
const TAP_REACH = 14;

export function reportVisibleArea(map: OlMap) {
  const report = debounce(() => {
    const [width = 0, height = 0] = map.getSize() ?? [];
    // A screen that lies behind another has no size.
    if (width === 0 || height === 0) return;
    const extent = map.getView().calculateExtent();
    const data = { coordinates: extent.join(','), geometryType, mapCurrentView: extent };
    tell({ type: 'updateMapvisibleArea', data });
  }, REST_TIME);
  map.on('moveend', () => report());
}

export function reportTap(map: OlMap, coordinate: number[]) {
  const reach = TAP_REACH * (map.getView().getResolution() ?? 0);
  const coordinates = buffer(boundingExtent([coordinate]), reach).join(',');
  tell({ type: 'updateMapClickArea', data: { coordinates, geometryType } });
}

/** A view may have been saved by another program, in a form of its own. */
export function showArea(map: OlMap, area: unknown) {
  if (!Array.isArray(area) || area.length !== 4 || !area.every(Number.isFinite)) return;
  const [xmin, ymin, xmax, ymax] = area;
  if (xmin < xmax && ymin < ymax) map.getView().fit(area);
}
