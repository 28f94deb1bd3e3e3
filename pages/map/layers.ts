import { getLayerDetail, isHeaderKey } from '@/features/maps/keys';
import type { MapPageFunctions } from '@/features/maps/mapPageTypes';
import { getOwn } from '@/utils/getOwn';

import { createPictures, type Picture } from './pictures';
import type { Sheet } from './sheet';

type Shown = { url: string; id: string; opacity: number; isApart: boolean };

/**
 * All layers of a service are loaded as one picture, except for those with an opacity of their own.
 */
export function createLayers(sheet: Sheet, onRemove: (key: string) => void) {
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
        else if (shown.delete(key)) onRemove(key);
      }
      redraw();
    },
    updateImageLayerOpacity({ layerKey, layerOpacity }) {
      const layer = shown.get(layerKey);
      if (!layer) return;
      layer.opacity = layerOpacity;
      // Once separate, the layer stays so: dragging the slider back to its end must not load
      // pictures again.
      layer.isApart ||= layerOpacity < 1;
      redraw();
    },
  } satisfies Partial<MapPageFunctions>;
}
