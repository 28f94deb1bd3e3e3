import Feature from 'ol/Feature.js';
import Polygon from 'ol/geom/Polygon.js';
import type OlMap from 'ol/Map.js';

import type { MapPageFunctions } from '@/features/maps/mapPageTypes';

import type { Pen } from './pen';
import { addSketchLayer, createStyle } from './sketches';
import { tell } from './tell';

/** In milliseconds. On a phone, calls that the app makes together arrive one by one. */
const BATCH_TIME = 100;

export function createPolygonTool(map: OlMap, pen: Pen) {
  const style = createStyle('#d6002a');
  const shapes = addSketchLayer(map, style);
  let clearing: ReturnType<typeof setTimeout> | undefined;

  function show(polygon: Polygon) {
    clearTimeout(clearing);
    shapes.clear();
    shapes.addFeature(new Feature(polygon));
    tell({ type: 'hasDrawnShape', data: true });
  }

  return {
    drawShapeChangeHandler({ value, geometryType }) {
      pen.start({
        type: value,
        style,
        onEnd(polygon) {
          if (!(polygon instanceof Polygon)) return;
          show(polygon);
          // For map services, a clockwise ring is an area and an anticlockwise one a hole.
          const geometry = {
            rings: polygon.getCoordinates(false),
            spatialReference: { wkid: 102100 },
          };
          tell({ type: 'mapShapeData', data: { geometry, geometryType } });
        },
      });
    },
    clearSelectedShape() {
      pen.stop('Polygon');
      shapes.clear();
      // Reported late, because the app clears before it draws a stored shape, and the report would
      // delete what is stored.
      clearTimeout(clearing);
      clearing = setTimeout(() => {
        tell({ type: 'hasDrawnShape', data: false });
        tell({ type: 'mapShapeData', data: { geometry: 'None', geometryType: 'none' } });
      }, BATCH_TIME);
    },
    drawPolygon: (rings) => show(new Polygon(rings)),
  } satisfies Partial<MapPageFunctions>;
}
