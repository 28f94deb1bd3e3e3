import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AppConstants } from '@/constants/appConstants';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';

import { defaultContainerInfo } from '../constants';
import type { MapContainerInfo } from '../types';
import { useMapSheets } from '../useMapSheets';
import { useMapValue } from '../useMapState';
import { BaseMap } from './BaseMap';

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
  const isMeasureActive = useMapValue(containerInfo, 'isMeasureActive');
  const isDrawPolygonActive = useMapValue(containerInfo, 'isDrawPolygonActive');
  const { openLayers, openLegends, openSearch } = useMapSheets(containerInfo, hasDrawnShape);

  const closeFirst = createCloseFirst(onDismiss);
  const hasLayers = mapLayersData.length > 0;

  const search = () => (selectedMapLayers.length === 0 ? openLayers('search') : openSearch());

  const rows: MenuRows = {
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
      callback: closeFirst(() => showContextMenu(BaseMap, { containerInfo })),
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
