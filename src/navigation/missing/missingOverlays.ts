import type { MapSearchType } from '@/features/maps/constants';
import type { MapContainerInfo } from '@/features/maps/types';
import type { Overlays } from '@/hub/names';

/** What callers hand to the overlays that the app lacks. An overlay that comes takes its lines along. */
declare module '@/hub/overlays' {
  interface OverlayParams {
    // Maps
    [Overlays.MapLayerSheet]: {
      containerInfo: MapContainerInfo;
      hasDrawnPolygon: boolean;
      from?: 'search';
    };
    [Overlays.MapSearchSheet]: {
      containerInfo: MapContainerInfo;
      userAction: MapSearchType;
      autoSearch: boolean;
    };
    [Overlays.MapLegends]: { containerInfo: MapContainerInfo };
  }
}
