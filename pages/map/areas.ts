import { boundingExtent, buffer } from 'ol/extent.js';
import type OlMap from 'ol/Map.js';

import { debounce } from '@/utils/debounce';

import { tell } from './tell';

const geometryType = 'esriGeometryEnvelope';

/**
 * In milliseconds. Turning the device at the edge of the world ends two moves, of which only the
 * last is reported.
 */
const REST_TIME = 100;

/** In points in each direction: queries have no tolerance, and fingers are not exact. */
const TAP_REACH = 14;

const getPosition = (map: OlMap) => String([map.getView().getCenter(), map.getView().getZoom()]);

/** The map has no size while its screen is behind another. */
const hasSize = (map: OlMap) => map.getSize()?.every((length) => length > 0) ?? false;

/** Reports each move. Returns a function that moves the map to an area. */
export function followVisibleArea(map: OlMap) {
  let givenPlace = getPosition(map);
  const report = debounce(() => {
    if (!hasSize(map)) return;
    const extent = map.getView().calculateExtent();
    const data = { coordinates: extent.join(','), geometryType, mapCurrentView: extent };
    tell({ type: 'updateMapvisibleArea', data, isUnmoved: getPosition(map) === givenPlace });
  }, REST_TIME);
  map.on('moveend', () => report());

  // Without a size, fitting an area would show the whole world, so this waits for one.
  let wanted: number[] | undefined;
  const fitWanted = () => {
    if (!wanted || !hasSize(map)) return;
    map.getView().fit(wanted, { size: map.getSize() });
    givenPlace = getPosition(map);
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

/** Another program may have saved the view in a different form. */
function isArea(area: unknown): area is number[] {
  if (!Array.isArray(area) || area.length !== 4 || !area.every(Number.isFinite)) return false;
  const [xmin, ymin, xmax, ymax] = area;
  return xmin < xmax && ymin < ymax;
}
