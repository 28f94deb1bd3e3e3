import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { getChosenLayers, toSelection } from '../layerTree';
import { getLegendKey, getOpacity } from '../opacities';
import { noResults } from '../searchResults';
import { geoMapUniqueData } from '../selectors';
import { setSelectedMapLayersData } from '../slice';
import type { LayerSelection, MapContainerInfo } from '../types';
import { useMapState, useMapValue } from '../useMapState';
import type { MapPage } from './MapWebView';

const LAYER_DELAY = 1000;

/** Shows the ticked layers on the page. Returns functions that do so at once. */
export function useGeoMapsLayers(page: MapPage, containerInfo: MapContainerInfo) {
  const dispatch = useDispatch();
  const { target, read, update } = useMapState(containerInfo);
  const selectedLayers = useMapValue(containerInfo, 'selectedLayers');
  const { emsTokenData } = useSelector(geoMapUniqueData);
  const known = useRef(selectedLayers);
  const hasShown = useRef(false);
  /**
   * A saved view may contain layers that are no longer in the tree; they must be removable, too.
   */
  const everShown = useRef<LayerSelection>({});

  /** Sends the state of every layer, so that the page is right even if it has missed a change. */
  function showLayers() {
    const { resetLayers, selectedMapLayers, layersUrlObj, emsTokenData: mapToken, ...map } = read();
    hasShown.current = true;
    if (!mapToken) return;
    for (const key of selectedMapLayers) everShown.current[key] = false;
    page.current?.call('addRemoveMapLayers', {
      selectedLayers: { ...resetLayers, ...everShown.current, ...toSelection(selectedMapLayers) },
      layersUrlObj,
      mapToken,
    });
    for (const layerKey of selectedMapLayers) {
      const layerOpacity =
        getOpacity(getLegendKey(layerKey, map.legendsMapDict), map.selectedLegendOpacity) / 100;
      if (layerOpacity === 1) continue;
      page.current?.call('updateImageLayerOpacity', {
        layerUrlDict: layersUrlObj,
        layerKey,
        layerOpacity,
      });
    }
  }

  function chooseLayers(keys: string[]) {
    const { shown, selectedLayersToBookmark } = getChosenLayers(keys, read().mapLayersData);
    known.current = keys;
    update({ selectedLayers: keys, selectedLayersToBookmark, ...noResults });
    dispatch(setSelectedMapLayersData({ ...target, data: shown }));
  }

  const show = useEffectEvent(showLayers);
  const choose = useEffectEvent(chooseLayers);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (dequal(known.current, selectedLayers)) return;
    choose(selectedLayers);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => show(), selectedLayers.length > 0 ? LAYER_DELAY : 0);
  }, [selectedLayers]);

  // The page loads each picture with the last token that it got.
  useEffect(() => {
    if (hasShown.current) show();
  }, [emsTokenData]);

  return { chooseLayers, showLayers };
}
