import Feature from 'ol/Feature.js';
import Polygon from 'ol/geom/Polygon.js';
import type OlMap from 'ol/Map.js';

import type { MapPageFunctions } from '@/features/maps/mapPageTypes';

import type { Pen } from './pen';
import { addSketchLayer, createStyle } from './sketches';
import { tell } from './tell';

/** On a phone the calls of one batch arrive one by one. */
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
          // Map services take a clockwise ring for an area, and the other way round for a hole.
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
      // The app clears before it draws, and a report of that would wipe what it has stored since.
      clearTimeout(clearing);
      clearing = setTimeout(() => {
        tell({ type: 'hasDrawnShape', data: false });
        tell({ type: 'mapShapeData', data: { geometry: 'None', geometryType: 'none' } });
      }, BATCH_TIME);
    },
    drawPolygon: (rings) => show(new Polygon(rings)),
  } satisfies Partial<MapPageFunctions>;
}
