import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import type { RootWith } from '@/store/slices';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import { DEFAULT_BASE_MAP } from './baseMaps';
import { DEFAULT_OPACITY } from './constants';
import type {
  LegendOpacities,
  LegendOpacity,
  MapContainerInfo,
  MapSharedData,
  MapState,
  RecentMapSearch,
} from './types';

export type GeoMapsState = { mapData: MapSharedData; mapItemById: Record<string, MapState> };

declare module '@/store/slices' {
  interface Slices {
    geoMaps: GeoMapsState;
  }
}

export type GeoMapsRoot = RootWith<'geoMaps'>;

const MAX_RECENT_SEARCHES = 5;

export const defaultMapState: MapState = {
  selectedLayers: [],
  selectedMapLayers: [],
  selectedLayersToBookmark: {},
  selectedLegendOpacity: {},
  selectedBaseMap: DEFAULT_BASE_MAP,
  recentSearch: [],
  searchText: '',
  searchResultData: [],
  selectedPopupData: {},
  mapVisibleArea: { coordinates: '', geometryType: '' },
  mapClickArea: { coordinates: '', geometryType: '' },
  mapSelectedAreaDetails: {},
  lastUserAction: '',
  isMeasureActive: false,
  isDrawPolygonActive: false,
};

const initialState: GeoMapsState = {
  mapData: {
    mapLayersData: [],
    mapLayerDataFromAPI: [],
    layersUrlObj: {},
    resetLayers: {},
    layerNamesDict: {},
    legendsMapDict: {},
    searchQueryIdsDict: {},
    legendData: {},
    emsTokenData: '',
  },
  mapItemById: { [AppConstants.DEFAULT_MAP_STATE_KEY]: defaultMapState },
};

/** A map without an id is the full-screen one. */
export const getMapId = (containerId = '') => containerId || AppConstants.DEFAULT_MAP_STATE_KEY;

export const findMapState = (state: GeoMapsState, containerId?: string) =>
  getOwn(state.mapItemById, getMapId(containerId)) ?? defaultMapState;

export const toRecentSearch = (entry: RecentMapSearch | string): RecentMapSearch =>
  typeof entry === 'string' ? { name: entry, layer: '' } : entry;

type MapAction<Data> = PayloadAction<{ id: string; data: Data; containerInfo?: MapContainerInfo }>;

function merge(state: GeoMapsState, id: string, data: Partial<MapState>) {
  state.mapItemById[getMapId(id)] = { ...findMapState(state, id), ...data };
}

const geoMapsSlice = createSlice({
  name: 'geoMaps',
  initialState,
  reducers: {
    'update-unique-geo-map-state'(state, action: PayloadAction<{ data: Partial<MapSharedData> }>) {
      write(state.mapData, action.payload.data);
    },
    'update-geo-map-state'(state, { payload: { id, data } }: MapAction<Partial<MapState>>) {
      merge(state, id, data);
    },
    'set-selected-map-layer-data'(state, { payload: { id, data } }: MapAction<string[]>) {
      const groups = Object.entries(findMapState(state, id).selectedLegendOpacity);
      const opaque = groups.map(([name, entries]) => [
        name,
        entries.map((entry): LegendOpacity => ({ ...entry, opacity: DEFAULT_OPACITY })),
      ]);
      merge(state, id, {
        selectedMapLayers: data,
        selectedLegendOpacity: Object.fromEntries(opaque),
      });
    },
    'set-legend-opacity'(state, { payload: { id, data } }: MapAction<LegendOpacities>) {
      const { selectedLegendOpacity } = findMapState(state, id);
      merge(state, id, { selectedLegendOpacity: { ...selectedLegendOpacity, ...data } });
    },
    'update-recent-search'(state, { payload: { id, data } }: MapAction<RecentMapSearch>) {
      const others = findMapState(state, id)
        .recentSearch.map(toRecentSearch)
        .filter(({ name, layer }) => name !== data.name || layer !== data.layer);
      merge(state, id, { recentSearch: [data, ...others].slice(0, MAX_RECENT_SEARCHES) });
    },
    /** The full-screen map stays as its reader has left it. */
    'clear-map-layer-data'(state) {
      state.mapData = initialState.mapData;
      state.mapItemById = { [getMapId()]: findMapState(state) };
    },
  },
});

export const geoMapsReducer = geoMapsSlice.reducer;
export const {
  'update-unique-geo-map-state': updateUniqueGeoMapState,
  'update-geo-map-state': updateGeoMapStateById,
  'set-selected-map-layer-data': setSelectedMapLayersData,
  'set-legend-opacity': setLegendOpacity,
  'update-recent-search': updateRecentSearch,
  'clear-map-layer-data': clearMapLayersData,
} = geoMapsSlice.actions;
