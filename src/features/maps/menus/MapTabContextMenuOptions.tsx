import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { AppConstants } from '@/constants/appConstants';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import type { OverlayRequest } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { defaultContainerInfo, MapSearchType } from '../constants';
import type { MapContainerInfo } from '../types';

export type MapTabContextMenuOptionsProps = MenuOptionsProps & {
  onAddRemoveBookmark?: () => void;
  isBookmarked?: boolean;
  hasDrawnShape?: boolean;
  selectedMapLayers?: readonly unknown[];
  /** Empty when the user has no map layers. */
  mapLayersData?: readonly unknown[];
  containerInfo?: MapContainerInfo;
};

const noLayers: readonly unknown[] = [];

const showOverlay = (request: OverlayRequest) =>
  NavigationService.getOverlayManager()?.show(request);

declare module '@/hub/topics' {
  interface TopicPayloads {
    [topic: `GeoMaps_Measure_${string}`]: undefined;
    [topic: `GeoMaps_Drawing_${string}`]: undefined;
  }
}

/** The actions of a map. */
export function MapTabContextMenuOptions({
  actionItems,
  onDismiss,
  onAddRemoveBookmark,
  isBookmarked = false,
  hasDrawnShape = false,
  selectedMapLayers = noLayers,
  mapLayersData = noLayers,
  containerInfo = defaultContainerInfo,
  ...body
}: MapTabContextMenuOptionsProps) {
  const { containerId, from } = containerInfo;

  const closeFirst = createCloseFirst(onDismiss);
  const hasLayers = mapLayersData.length > 0;

  const search = () => {
    if (selectedMapLayers.length === 0) {
      showOverlay({
        id: Overlays.MapLayerSheet,
        params: {
          from: 'search',
          hasDrawnPolygon: hasDrawnShape,
          containerInfo,
        },
      });
      return;
    }
    showOverlay({
      id: Overlays.MapSearchSheet,
      params: {
        userAction: hasDrawnShape ? MapSearchType.polygon : MapSearchType.search,
        autoSearch: false,
        containerInfo,
      },
    });
  };

  const rows: MenuRows = {
    searchMap: {
      translate: 'contextMenuOptions.geoMaps.search',
      icon: 'tab_search',
      callback: hasLayers ? closeFirst(search) : undefined,
    },
    layers: {
      translate: 'contextMenuOptions.geoMaps.digest',
      icon: 'digest',
      callback: hasLayers
        ? closeFirst(() =>
            showOverlay({
              id: Overlays.MapLayerSheet,
              params: { hasDrawnPolygon: hasDrawnShape, containerInfo },
            }),
          )
        : undefined,
    },
    legends: {
      translate: 'contextMenuOptions.geoMaps.legend',
      icon: 'legend',
      callback: closeFirst(() =>
        showOverlay({ id: Overlays.MapLegends, params: { containerInfo } }),
      ),
    },
    measure: {
      translate: 'contextMenuOptions.geoMaps.measure',
      icon: 'map-measure',
      callback: closeFirst(() => Observable.notify(`GeoMaps_Measure_${containerId}`)),
    },
    draw: {
      translate: 'contextMenuOptions.geoMaps.draw',
      icon: 'map-draw-polygon',
      callback: closeFirst(() => Observable.notify(`GeoMaps_Drawing_${containerId}`)),
    },
    baseMap: {
      translate: 'contextMenuOptions.geoMaps.baseMap',
      icon: 'FontAwesome/map-o',
      hasIconFamily: true,
    },
    // A map inside an analytic template belongs to the template and is saved with it.
    bookmark:
      from === AppConstants.FUNDAMENTALS_AND_OUTLOOKS
        ? undefined
        : {
            translate: isBookmarked
              ? 'contextMenuOptions.geoMaps.removeBookmark'
              : 'contextMenuOptions.geoMaps.bookmark',
            icon: isBookmarked ? 'bookmark2' : 'bookmark',
            isActive: isBookmarked,
            callback: closeFirst(onAddRemoveBookmark),
          },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.geoMaps.actions'))}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
