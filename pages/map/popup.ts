import { getCenter } from 'ol/extent.js';
import Feature from 'ol/Feature.js';
import EsriJSON from 'ol/format/EsriJSON.js';
import type OlMap from 'ol/Map.js';
import Overlay from 'ol/Overlay.js';

import type { MapPageFunctions } from '@/features/maps/mapPageTypes';

import { addSketchLayer, createStyle } from './sketches';
import { tell } from './tell';

/** The least zoom for a shown asset, at which neighbours can be told apart. */
const ASSET_ZOOM = 8;

/** In points: the least distance of a shown asset from the edge of what is visible. */
const MARGIN = 60;

/** Marks the asset that the app shows. Its popup leads back to the details. */
export function createPopup(map: OlMap) {
  const marks = addSketchLayer(map, createStyle('#00b8d9', 9));
  const [name, layerName] = [document.createElement('strong'), document.createElement('span')];
  const element = document.createElement('button');
  element.className = 'popup';
  element.append(name, layerName);
  element.addEventListener('click', () => tell({ type: 'showPopupDetails' }));
  const overlay = new Overlay({ element, positioning: 'bottom-center', offset: [0, -18] });
  map.addOverlay(overlay);
  let layerKeys: string[] = [];

  function close() {
    marks.clear();
    overlay.setPosition(undefined);
  }

  /** Without its layer, the asset is no longer on the map. */
  function closeOfLayer(key: string) {
    if (layerKeys.includes(key)) close();
  }

  const show: MapPageFunctions['handleMapVectorOverlay'] = ({
    itemData,
    layerData,
    assetData,
    coveredWidth,
  }) => {
    close();
    const { x, paths, rings } = itemData.geometry ?? {};
    if (x === undefined && !paths?.length && !rings?.length) return;
    const geometry = new EsriJSON().readGeometry(itemData.geometry);
    if (!geometry) return;
    const mark = new Feature(geometry);
    marks.addFeature(mark);
    layerKeys = Object.keys(assetData);
    name.textContent = itemData.name;
    layerName.textContent = String(layerData[0]?.attributes.layerName ?? '');

    const view = map.getView();
    const centre = getCenter(geometry.getExtent());
    view.fit(geometry.getExtent(), {
      padding: [MARGIN, MARGIN + coveredWidth, MARGIN, MARGIN],
      maxZoom: Math.max(view.getZoom() ?? 0, ASSET_ZOOM),
      duration: 400,
      callback() {
        if (marks.hasFeature(mark))
          overlay.setPosition(paths ? geometry.getClosestPoint(centre) : centre);
      },
    });
  };

  return { show, close, closeOfLayer };
}
