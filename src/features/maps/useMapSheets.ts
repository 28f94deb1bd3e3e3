import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { MapSearchType } from './constants';
import type { MapContainerInfo } from './types';
import { useMapState } from './useMapState';

/** Functions that open the sheets of one map, for its buttons and menus. */
export function useMapSheets(containerInfo: MapContainerInfo, hasDrawnPolygon: boolean) {
  const { update } = useMapState(containerInfo);
  return {
    openLayers: (from?: 'search') =>
      NavigationService.getOverlayManager()?.show({
        id: Overlays.MapLayerSheet,
        params: { from, hasDrawnPolygon, containerInfo },
      }),
    openLegends: () =>
      NavigationService.getOverlayManager()?.show({
        id: Overlays.MapLegends,
        params: { containerInfo },
      }),
    openSearch(searchTextFromSavedItems?: string) {
      update({ lastUserAction: hasDrawnPolygon ? 'polygon' : 'search' });
      const userAction = hasDrawnPolygon ? MapSearchType.polygon : MapSearchType.search;
      NavigationService.getOverlayManager()?.show({
        id: Overlays.MapSearchSheet,
        params: { userAction, autoSearch: false, searchTextFromSavedItems, containerInfo },
      });
    },
  };
}
