import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef } from 'react';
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
 * Calls `noteOwn` with the data first.
 */
export function useGeoMapsDataInWorkspace(
  props: WidgetProps,
  saved: readonly MapBookmarkCriterion[],
  isMapReady: boolean,
  noteOwn: (mapData: unknown) => void,
) {
  const { saveData } = useWidget(props);
  const current = useSelector(
    (state: GeoMapsRoot) => (isMapReady ? getCriteria(state, props.activeWidgetId) : undefined),
    dequal,
  );

  const restored = useRef({ saved, current });
  const save = useEffectEvent(() => {
    if (!current) return;
    const before = restored.current;
    if (before.saved !== saved || !before.current) restored.current = { saved, current };
    else if (current !== before.current) {
      const mapData = toMapData(current, before.current, saved);
      noteOwn(mapData);
      saveData({ mapData });
    }
  });
  useEffect(() => save(), [current, saved]);
}
