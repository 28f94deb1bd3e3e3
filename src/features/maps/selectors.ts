import { findMapState, type GeoMapsRoot } from './slice';

export const geoMapUniqueData = (state: GeoMapsRoot) => state.geoMaps.mapData;

export const getMapsStateById = (state: GeoMapsRoot, containerId?: string) =>
  findMapState(state.geoMaps, containerId);
