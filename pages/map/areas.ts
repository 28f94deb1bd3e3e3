import { boundingExtent, buffer } from 'ol/extent.js';
import type OlMap from 'ol/Map.js';

import { debounce } from '@/utils/debounce';

import { tell } from './tell';

const geometryType = 'esriGeometryEnvelope';

/** Turning the device ends two moves at the world's edge. */
const REST_TIME = 100;

/** In points either way: a query knows no tolerance, and no finger hits a point. */
const TAP_REACH = 14;

const getPlace = (map: OlMap) => String([map.getView().getCenter(), map.getView().getZoom()]);

/** Reports each move. Gives the function by which the app puts the map somewhere. */
export function followVisibleArea(map: OlMap) {
  let givenPlace = getPlace(map);
  const report = debounce(() => {
    const [width = 0, height = 0] = map.getSize() ?? [];
    // A screen that lies behind another has no size.
    if (width === 0 || height === 0) return;
    const extent = map.getView().calculateExtent();
    const data = { coordinates: extent.join(','), geometryType, mapCurrentView: extent };
    tell({ type: 'updateMapvisibleArea', data, isUnmoved: getPlace(map) === givenPlace });
  }, REST_TIME);
  map.on('moveend', () => report());

  return (area: unknown) => {
    if (!isArea(area)) return;
    map.getView().fit(area);
    givenPlace = getPlace(map);
  };
}

export function reportTap(map: OlMap, coordinate: number[]) {
  const reach = TAP_REACH * (map.getView().getResolution() ?? 0);
  const coordinates = buffer(boundingExtent([coordinate]), reach).join(',');
  tell({ type: 'updateMapClickArea', data: { coordinates, geometryType } });
}

/** A view may have been saved by another program, in a form of its own. */
function isArea(area: unknown): area is number[] {
  if (!Array.isArray(area) || area.length !== 4 || !area.every(Number.isFinite)) return false;
  const [xmin, ymin, xmax, ymax] = area;
  return xmin < xmax && ymin < ymax;
}
