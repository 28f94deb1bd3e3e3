import { getCenter } from 'ol/extent.js';
import Feature from 'ol/Feature.js';
import EsriJSON from 'ol/format/EsriJSON.js';
import type OlMap from 'ol/Map.js';
import Overlay from 'ol/Overlay.js';

import type { AssetHighlight } from '@/features/maps/mapPageTypes';

import { addSketchLayer, createStyle } from './sketches';
import { tell } from './tell';

/** The least zoom for a shown asset, at which neighbours can be told apart. */
const ASSET_ZOOM = 8;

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

  function close() {
    marks.clear();
    overlay.setPosition(undefined);
  }

  function show({ itemData, layerData }: AssetHighlight) {
    close();
    const { x, paths, rings } = itemData.geometry ?? {};
    if (x === undefined && !paths?.length && !rings?.length) return;
    const geometry = new EsriJSON().readGeometry(itemData.geometry);
    if (!geometry) return;
    const mark = new Feature(geometry);
    marks.addFeature(mark);
    name.textContent = itemData.name;
    layerName.textContent = String(layerData[0]?.attributes.layerName ?? '');

    const view = map.getView();
    const centre = getCenter(geometry.getExtent());
    view.fit(geometry.getExtent(), {
      padding: [60, 60, 60, 60],
      maxZoom: Math.max(view.getZoom() ?? 0, ASSET_ZOOM),
      duration: 400,
      callback() {
        if (marks.hasFeature(mark))
          overlay.setPosition(paths ? geometry.getClosestPoint(centre) : centre);
      },
    });
  }

  return { show, close };
}
