import { AppConstants } from '@/constants/appConstants';

import type { MapContainerInfo } from './types';

/** The full-screen map. */
export const defaultContainerInfo: MapContainerInfo = {
  containerId: AppConstants.DEFAULT_MAP_STATE_KEY,
  from: AppConstants.DEFAULT_MAP_STATE_KEY,
  containerIndex: -1,
  cacheKey: AppConstants.DEFAULT_MAP_CACHE_KEY,
};

/** The ways to start a search on a map. */
export const MapSearchType = {
  mapClick: 'MapClick',
  search: 'Search',
  polygon: 'Polygon',
} as const;
export type MapSearchType = (typeof MapSearchType)[keyof typeof MapSearchType];

const withoutLine = { borderBottomWidth: 0 };
const unit = (title: string, value = title) => ({
  title,
  value,
  itemStyle: withoutLine,
  selected: false,
});

/** The units of the measure tool; the map page knows them by their values. */
export const MeasurementUnits = [
  unit('Metric'),
  unit('Imperial'),
  unit('Inches'),
  unit('Feet'),
  unit('Yards'),
  unit('Miles'),
  unit('Nauticalmiles'),
  unit('Feet (US)', 'FeetUS'),
  unit('Meters'),
  unit('Kilometers'),
];

/** The opacity in percent of a layer that the user has not changed. */
export const DEFAULT_OPACITY = 100;

/** The shapes that the map page can draw. */
export const SHAPE_DROPDOWN_OPTIONS = {
  Polygon: { value: 'Polygon', coordinateType: 'rings', geometryType: 'esriGeometryPolygon' },
} as const;

/** The parts of a saved view, spelt as they are stored. */
export const MAP_BOOKMARK_CRITERIA_TYPES = {
  layers: 'Layers',
  searchQuery: 'Search_Text',
  geometryType: 'Geometry_Type',
  geometry: 'Geometry',
  visibleArea: 'Visible_Area',
  baseMap: 'Base_Map',
  layersOpacity: 'Layers_Opacity',
  personalizedLayersList: 'Personalized_LayersList',
  layerNamesDict: 'layer_Names_Dict',
  overlayExist: 'overlay_Exist',
} as const;
