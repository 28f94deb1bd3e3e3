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

/** A screen that lies behind another has none. */
const hasSize = (map: OlMap) => map.getSize()?.every((length) => length > 0) ?? false;

/** Reports each move. Gives the function by which the app puts the map somewhere. */
export function followVisibleArea(map: OlMap) {
  let givenPlace = getPlace(map);
  const report = debounce(() => {
    if (!hasSize(map)) return;
    const extent = map.getView().calculateExtent();
    const data = { coordinates: extent.join(','), geometryType, mapCurrentView: extent };
    tell({ type: 'updateMapvisibleArea', data, isUnmoved: getPlace(map) === givenPlace });
  }, REST_TIME);
  map.on('moveend', () => report());

  // An area that is fitted to no size shows the whole world, so it waits for one.
  let wanted: number[] | undefined;
  const fitWanted = () => {
    if (!wanted || !hasSize(map)) return;
    map.getView().fit(wanted, { size: map.getSize() });
    givenPlace = getPlace(map);
    wanted = undefined;
  };
  map.on('change:size', fitWanted);

  return (area: unknown) => {
    if (!isArea(area)) return;
    wanted = area;
    map.updateSize();
    fitWanted();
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
