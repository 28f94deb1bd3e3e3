/** Identifies a map: the full-screen map, or that of a widget or template. */
export type MapContainerInfo = {
  containerId: string;
  from: string;
  /** The index of a workspace's widget; undefined or -1 for all other maps. */
  containerIndex?: number;
  /** Maps with the same one share a token and a layer list. */
  cacheKey: string;
};

/** A group, a map service or a layer, as the service lists it. */
export type MapLayerNode = {
  name: string;
  /** The address of a map service; the layers below are that service's. */
  url?: string;
  id?: number;
  /** The layer of the same service whose legend is used for this one. */
  legendId?: number;
  /** The layer of the same service that is searched in place of this one. */
  queryId?: number;
  children: MapLayerNode[];
};

/** The same with its key: a layer key, or a header key that stands for all below it. */
export type KeyedLayerNode = Omit<MapLayerNode, 'children'> & {
  key: string;
  children: KeyedLayerNode[];
};

/** True shows a layer and false hides it; layers that are missing stay as they are. */
export type LayerSelection = Record<string, boolean>;

export type Ring = number[][];

/** A point, lines or areas, in Web Mercator. */
export type MapGeometry = {
  x?: number;
  y?: number;
  paths?: Ring[];
  rings?: Ring[];
  spatialReference?: unknown;
};

/** One object of a layer: a refinery, a pipeline, an outage. */
export type MapAsset = {
  name: string;
  /** By the names that are shown to the user; dates are ISO texts. */
  attributes: Record<string, string | number | boolean>;
  geometry?: MapGeometry;
};

/** A branch of the layer tree in which a search has found something. */
export type SearchResultNode = {
  name: string;
  key: string;
  children: SearchResultNode[];
  assets?: MapAsset[];
};

export type LayerField = { name: string; type?: string };

/** `imageData` is a PNG picture in Base64. */
export type LegendItem = { label: string; imageData: string };

export type LegendEntry = {
  layerName: string;
  layerId: number;
  mapserviceName: string;
  legend: LegendItem[];
};

/**
 * In percent. Without the pictures of the legends, because a map's state is stored each time it
 * moves.
 */
export type LegendOpacity = Omit<LegendEntry, 'legend'> & { opacity: number };

/** By the name of the map service. */
export type LegendOpacities = Record<string, LegendOpacity[]>;

export type MapArea = { coordinates: string; geometryType: string };
export type MapVisibleArea = MapArea & { mapCurrentView?: unknown };

/** The page reports "None" and "none" once the shape is cleared. */
export type MapShape = { geometry?: MapGeometry | 'None'; geometryType?: string };

export type RecentMapSearch = { name: string; layer: string };

/** The data that all maps share; it is derived from the layer list. */
export type MapSharedData = {
  mapLayersData: KeyedLayerNode[];
  mapLayerDataFromAPI: MapLayerNode[];
  /** Service key to address. */
  layersUrlObj: Record<string, string>;
  /** Every key of the tree, in its order, to false. */
  resetLayers: LayerSelection;
  layerNamesDict: Record<string, string>;
  /** Layer key to legend key, where the two differ. */
  legendsMapDict: Record<string, string>;
  /** Layer key to the id that is searched for it, if that is another. */
  searchQueryIdsDict: Record<string, string>;
  /** By legend key. */
  legendData: Record<string, LegendEntry>;
  emsTokenData: string;
};

export type MapState = {
  /** What is ticked in the layer sheet, header keys included. */
  selectedLayers: string[];
  /** The layers that are shown. */
  selectedMapLayers: string[];
  selectedLayersToBookmark: LayerSelection;
  selectedLegendOpacity: LegendOpacities;
  selectedBaseMap: string;
  /** Newest first. Earlier versions stored plain texts. */
  recentSearch: (RecentMapSearch | string)[];
  searchText: string;
  searchResultData: SearchResultNode[];
  /** Some layers could not be searched, so there may be more results. */
  lacksResults?: boolean;
  /** The services have found more than they send. */
  hasMoreResults?: boolean;
  /** The asset whose pop-up is on the map. */
  selectedPopupData: { data?: MapAsset[]; key?: string };
  mapVisibleArea: MapVisibleArea;
  mapClickArea: MapArea;
  mapSelectedAreaDetails: MapShape;
  /** How the user last chose an area. */
  lastUserAction: '' | 'click' | 'polygon' | 'search';
  isMeasureActive: boolean;
  isDrawPolygonActive: boolean;
  /** Set while results are kept for the button on the map. */
  mapViewData?: { searchText: string };
};
