import { useSelector } from 'react-redux';

import { createCloseFirst, type MenuRows } from '@/components/menus/menuRows';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';

import { geoMapUniqueData } from '../selectors';
import type { MapContainerInfo } from '../types';
import { useMapSheets } from '../useMapSheets';
import { useMapValue } from '../useMapState';

type MapMenuInput = {
  containerInfo: MapContainerInfo;
  hasDrawnShape: boolean;
  /** Closes the sheet that shows the rows. */
  onDismiss?: () => void;
};

/** The actions that every map has, on a screen and in a workspace. */
export function useMapMenuRows({
  containerInfo,
  hasDrawnShape,
  onDismiss,
}: MapMenuInput): MenuRows {
  const { containerId } = containerInfo;
  // The layers may arrive while the menu is open.
  const hasLayers = useSelector(geoMapUniqueData).mapLayersData.length > 0;
  const hasSelectedLayers = useMapValue(containerInfo, 'selectedMapLayers').length > 0;
  const isMeasureActive = useMapValue(containerInfo, 'isMeasureActive');
  const isDrawPolygonActive = useMapValue(containerInfo, 'isDrawPolygonActive');
  const { openLayers, openLegends, openSearch } = useMapSheets(containerInfo, hasDrawnShape);

  const closeFirst = createCloseFirst(onDismiss);
  const search = () => (hasSelectedLayers ? openSearch() : openLayers('search'));

  return {
    searchMap: {
      translate: 'contextMenuOptions.geoMaps.search',
      icon: 'tab_search',
      disabled: !hasLayers,
      callback: closeFirst(search),
    },
    layers: {
      translate: 'contextMenuOptions.geoMaps.digest',
      icon: 'digest',
      disabled: !hasLayers,
      callback: closeFirst(() => openLayers()),
    },
    legends: {
      translate: 'contextMenuOptions.geoMaps.legend',
      icon: 'legend',
      callback: closeFirst(openLegends),
    },
    measure: {
      translate: 'contextMenuOptions.geoMaps.measure',
      icon: 'map-measure',
      isActive: isMeasureActive,
      callback: closeFirst(() => Observable.notify(`GeoMaps_Measure_${containerId}`)),
    },
    draw: {
      translate: 'contextMenuOptions.geoMaps.draw',
      icon: 'map-draw-polygon',
      isActive: isDrawPolygonActive,
      callback: closeFirst(() => Observable.notify(`GeoMaps_Drawing_${containerId}`)),
    },
    baseMap: {
      translate: 'contextMenuOptions.geoMaps.baseMap',
      icon: 'FontAwesome/map-o',
      hasIconFamily: true,
      callback: closeFirst(() =>
        NavigationService.getOverlayManager()?.show({
          id: Overlays.BaseMap,
          params: { containerInfo },
        }),
      ),
    },
  };
}
