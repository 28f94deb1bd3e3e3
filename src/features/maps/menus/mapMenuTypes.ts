import { AppConstants } from '@/constants/appConstants';

/** Tells one map from the others: the full-screen map, or that of a widget or template. */
export type MapContainerInfo = {
  containerId: string;
  from: string;
  containerIndex: number;
  cacheKey: string;
};

/** The full-screen map. */
export const defaultContainerInfo: MapContainerInfo = {
  containerId: AppConstants.DEFAULT_MAP_STATE_KEY,
  from: AppConstants.DEFAULT_MAP_STATE_KEY,
  containerIndex: -1,
  cacheKey: AppConstants.DEFAULT_MAP_CACHE_KEY,
};

/** What a search on a map starts from. */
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
