import { getLayerDetail, isHeaderKey } from '@/features/maps/keys';
import type { MapPageFunctions } from '@/features/maps/mapPageTypes';
import { getOwn } from '@/utils/getOwn';

import { createPictures, type Picture } from './pictures';
import type { Sheet } from './sheet';

type Shown = { url: string; id: string; opacity: number; isApart: boolean };

/** The layers of a service come as one picture; a faded one has its own. */
export function createLayers(sheet: Sheet) {
  const shown = new Map<string, Shown>();
  const showPictures = createPictures(sheet);
  let token = '';

  function redraw() {
    const pictures = new Map<string, Picture>();
    for (const [key, { url, id, opacity, isApart }] of shown) {
      const name = isApart ? key : url;
      const others = pictures.get(name)?.params.LAYERS;
      const LAYERS = others ? `${others},${id}` : `show:${id}`;
      pictures.set(name, { url, opacity, params: { LAYERS, TOKEN: token } });
    }
    showPictures(pictures);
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
