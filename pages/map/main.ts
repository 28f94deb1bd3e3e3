import Attribution from 'ol/control/Attribution.js';
import OlMap from 'ol/Map.js';
import { fromLonLat, get as getProjection } from 'ol/proj.js';
import View from 'ol/View.js';

import type { MapPageFunctions, MapPageTheme } from '@/features/maps/mapPageTypes';

import { receive } from '../bridge';
import { followVisibleArea, reportTap } from './areas';
import { createBaseMap } from './baseMap';
import { createLayers } from './layers';
import { createMeasureTool } from './measure';
import { createPen } from './pen';
import { createPolygonTool } from './polygon';
import { createPopup } from './popup';
import { createSheet } from './sheet';
import { tell } from './tell';

/** The map services' name of Web Mercator. */
const projection = 'EPSG:102100';

function setTheme(theme: MapPageTheme) {
  document.documentElement.dataset.theme = theme;
}

const init: MapPageFunctions['init'] = ({ longitude, latitude, theme, tileHosts }) => {
  setTheme(theme);
  const target = document.createElement('main');
  document.querySelector('main')?.remove();
  document.body.append(target);

  const map = new OlMap({
    target,
    pixelRatio: Math.min(devicePixelRatio, 2),
    controls: [new Attribution({ collapsible: false })],
    view: new View({
      projection,
      // Shows the world only once, so that no searched area crosses the date line.
      extent: getProjection(projection)?.getExtent(),
      center: fromLonLat([longitude, latitude]),
      zoom: 3.5,
      minZoom: 2,
      maxZoom: 18,
      enableRotation: false,
    }),
  });
  const sheet = createSheet(map);
  const showBaseMap = createBaseMap(sheet, tileHosts);
  const popup = createPopup(map);
  const layers = createLayers(sheet, popup.closeOfLayer);
  const pen = createPen(map);
  const polygon = createPolygonTool(map, pen);
  const measure = createMeasureTool(map, pen);

  const showArea = followVisibleArea(map);

  map.on('singleclick', ({ coordinate }) => {
    if (pen.isDrawing()) return;
    popup.close();
    reportTap(map, coordinate);
  });

  receive<Omit<MapPageFunctions, 'init'>>({
    ...layers,
    ...polygon,
    ...measure,
    setTheme,
    changeBaseMap: ({ selectedBaseMap }) => showBaseMap(selectedBaseMap),
    handleMapVectorOverlay: popup.show,
    setupMapFromSavedItemScreen: showArea,
    // An open popup would catch taps that are meant for the drawing.
    drawShapeChangeHandler(shape) {
      popup.close();
      polygon.drawShapeChangeHandler(shape);
    },
    addRemoveMeasurementTool() {
      popup.close();
      measure.addRemoveMeasurementTool();
    },
  });
  tell({ type: 'mapInitEvent' });
};

receive({ init });
