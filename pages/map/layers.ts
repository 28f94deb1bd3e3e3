import ImageLayer from 'ol/layer/Image.js';
import type OlMap from 'ol/Map.js';
import ImageArcGISRest from 'ol/source/ImageArcGISRest.js';

import { getLayerDetail, isHeaderKey } from '@/features/maps/keys';
import type { MapPageFunctions } from '@/features/maps/mapPageTypes';
import { getOwn } from '@/utils/getOwn';

import { tell } from './tell';

type Shown = { url: string; id: string; opacity: number; isApart: boolean };
type Picture = { url: string; ids: string[]; opacity: number };

/** The layers of a service come as one picture, which keeps a pan smooth; a faded one has its own. */
export function createLayers(map: OlMap) {
  const shown = new Map<string, Shown>();
  const drawn = new Map<string, ImageLayer<ImageArcGISRest>>();
  let token = '';

  function listPictures() {
    const pictures = new Map<string, Picture>();
    for (const [key, { url, id, opacity, isApart }] of shown) {
      const name = isApart ? key : url;
      pictures.set(name, { url, opacity, ids: [...(pictures.get(name)?.ids ?? []), id] });
    }
    return pictures;
  }

  function draw(name: string, { url, ids, opacity }: Picture) {
    const params = { LAYERS: `show:${ids.join(',')}`, TOKEN: token };
    let layer = drawn.get(name);
    if (!layer) {
      const source = new ImageArcGISRest({ url, params, ratio: 1.2 });
      source.on('imageloaderror', () => tell({ type: 'layerLoadFailed' }));
      layer = new ImageLayer({ source, zIndex: 1 });
      drawn.set(name, layer);
      map.addLayer(layer);
    }
    const source = layer.getSource();
    const { LAYERS, TOKEN } = source?.getParams() ?? {};
    if (LAYERS !== params.LAYERS || TOKEN !== token) source?.updateParams(params);
    layer.setOpacity(opacity);
  }

  function redraw() {
    const pictures = listPictures();
    for (const [name, layer] of drawn) {
      if (pictures.has(name)) continue;
      map.removeLayer(layer);
      drawn.delete(name);
    }
    for (const [name, picture] of pictures) draw(name, picture);
  }

  return {
    addRemoveMapLayers({ selectedLayers, layersUrlObj, mapToken }) {
      token = mapToken;
      for (const [key, isShown] of Object.entries(selectedLayers)) {
        const { layerKey, layerId: id } = getLayerDetail(key);
        const url = getOwn(layersUrlObj, layerKey);
        if (isShown && url && !isHeaderKey(key))
          shown.set(key, { url, id, opacity: 1, isApart: false });
        else shown.delete(key);
      }
      redraw();
    },
    updateImageLayerOpacity({ layerKey, layerOpacity }) {
      const layer = shown.get(layerKey);
      if (!layer) return;
      layer.opacity = layerOpacity;
      // It stays apart: a finger that passes the slider's end must not load pictures anew.
      layer.isApart ||= layerOpacity < 1;
      redraw();
    },
  } satisfies Partial<MapPageFunctions>;
}
