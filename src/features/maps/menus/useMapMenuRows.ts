import { createCloseFirst, type MenuRows } from '@/components/menus/menuRows';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';

import type { MapContainerInfo } from '../types';
import { useMapSheets } from '../useMapSheets';
import { useMapValue } from '../useMapState';

type MapMenuInput = {
  containerInfo: MapContainerInfo;
  hasDrawnShape: boolean;
  /** The user has map layers at all. */
  hasLayers: boolean;
  hasSelectedLayers: boolean;
  /** Closes the sheet that shows the rows. */
  onDismiss?: () => void;
};

/** The actions that every map has, on a screen and in a workspace. */
export function useMapMenuRows({
  containerInfo,
  hasDrawnShape,
  hasLayers,
  hasSelectedLayers,
  onDismiss,
}: MapMenuInput): MenuRows {
  const { containerId } = containerInfo;
  const isMeasureActive = useMapValue(containerInfo, 'isMeasureActive');
  const isDrawPolygonActive = useMapValue(containerInfo, 'isDrawPolygonActive');
  const { openLayers, openLegends, openSearch } = useMapSheets(containerInfo, hasDrawnShape);

  const closeFirst = createCloseFirst(onDismiss);
  const search = () => (hasSelectedLayers ? openSearch() : openLayers('search'));

  return {
    searchMap: {
      translate: 'contextMenuOptions.geoMaps.search',
      icon: 'tab_search',
      callback: hasLayers ? closeFirst(search) : undefined,
    },
    layers: {
      translate: 'contextMenuOptions.geoMaps.digest',
      icon: 'digest',
      callback: hasLayers ? closeFirst(() => openLayers()) : undefined,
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
