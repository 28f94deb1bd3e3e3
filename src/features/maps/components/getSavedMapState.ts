import type { MapBookmarkCriterion } from '@/features/bookmarks/maps/slice';
import { readMessage } from '@/platform/pages/pageMessages';

import { MAP_BOOKMARK_CRITERIA_TYPES as Keys, SHAPE_DROPDOWN_OPTIONS } from '../constants';
import { getBookmarkCriteriaByKey, getValueFromSavedItems } from '../criteria';
import { geometryShape } from '../shapes';
import { noResults } from '../searchResults';
import type { MapState } from '../types';

/** A saved view without its layers, which replaces the last state of the map. */
export function getSavedMapState(criteria: readonly MapBookmarkCriterion[]): Partial<MapState> {
  const coordinates = getValueFromSavedItems(criteria, Keys.geometry);
  const geometryType = getValueFromSavedItems(criteria, Keys.geometryType);
  const mapCurrentView = getBookmarkCriteriaByKey(criteria, Keys.visibleArea)?.Value;
  const state: Partial<MapState> = {
    selectedBaseMap: getValueFromSavedItems(criteria, Keys.baseMap),
    searchText: getValueFromSavedItems(criteria, Keys.searchQuery),
    mapSelectedAreaDetails: {},
    isDrawPolygonActive: false,
    isMeasureActive: false,
    ...noResults,
    lastUserAction: '',
  };
  const view = {
    coordinates: String(mapCurrentView ?? ''),
    geometryType: 'esriGeometryEnvelope',
    mapCurrentView,
  };
  if (Array.isArray(mapCurrentView)) state.mapVisibleArea = view;
  if (coordinates === '') return state;
  if (geometryType !== SHAPE_DROPDOWN_OPTIONS.Polygon.geometryType) {
    return { ...state, lastUserAction: 'click', mapClickArea: { coordinates, geometryType } };
  }
  const geometry = geometryShape.read(readMessage(coordinates));
  if (!geometry?.rings?.length) return state;
  return {
    ...state,
    lastUserAction: 'polygon',
    isDrawPolygonActive: true,
    mapSelectedAreaDetails: { geometry, geometryType },
  };
}
