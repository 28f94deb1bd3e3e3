import { dequal } from 'dequal';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';

import type { MapBookmarkCriterion } from '@/features/bookmarks/maps/slice';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';

import {
  formatSelectedLayersValues,
  generateBookmarkCriterias,
  getSelectedMapLayersWithOpacity,
} from '../criteria';
import { geoMapUniqueData, getMapsStateById } from '../selectors';
import type { GeoMapsRoot } from '../slice';
import { toMapData } from './mapData';

function getCriteria(state: GeoMapsRoot, containerId: string) {
  const { resetLayers, legendsMapDict, layerNamesDict } = geoMapUniqueData(state);
  const map = getMapsStateById(state, containerId);
  return generateBookmarkCriterias(
    formatSelectedLayersValues(map.selectedLayersToBookmark, resetLayers),
    map.searchText,
    map.selectedBaseMap,
    getSelectedMapLayersWithOpacity(
      map.selectedMapLayers,
      map.selectedLegendOpacity,
      legendsMapDict,
    ),
    layerNamesDict,
    map.mapClickArea,
    map.mapVisibleArea,
    map.mapSelectedAreaDetails,
    map.lastUserAction,
  );
}

/**
 * Saves each change of a full view in its widget's data, once the `saved` view has been restored.
 */
export function useGeoMapsDataInWorkspace(
  props: WidgetProps,
  saved: readonly MapBookmarkCriterion[],
  isMapReady: boolean,
) {
  const { saveData } = useWidget(props);
  const current = useSelector(
    (state: GeoMapsRoot) => (isMapReady ? getCriteria(state, props.activeWidgetId) : undefined),
    dequal,
  );

  const restored = useRef(current);
  useEffect(() => {
    restored.current ??= current;
    if (current && restored.current && current !== restored.current)
      saveData({ mapData: toMapData(current, restored.current, saved) });
  }, [current, saved, saveData]);
}
