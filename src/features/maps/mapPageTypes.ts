import type { TileHosts } from './baseMaps';
import type { LayerSelection, MapArea, MapAsset, MapShape, MapVisibleArea, Ring } from './types';

export type MapPageTheme = 'light' | 'dark';

export type LayerOpacityChange = {
  layerUrlDict: Record<string, string>;
  layerKey: string;
  /** From 0 to 1. */
  layerOpacity: number;
};

export type AssetHighlight = {
  /** Undefined for pipelines and areas. */
  coordinates: [x?: number, y?: number];
  /** The asset with the name of its layer among its attributes. */
  layerData: MapAsset[];
  assetData: Record<string, MapAsset[]>;
  itemData: MapAsset;
};

export type Measurement = { measurementValue: string; currentUnit: string };

/** With the points at the right edge of the map that the details of the asset cover. */
type PlacedHighlight = AssetHighlight & { coveredWidth: number };

/** The functions of the map page that the app can call. */
export type MapPageFunctions = {
  init(start: {
    longitude: number;
    latitude: number;
    layers: [];
    mapToken: string;
    theme: MapPageTheme;
    tileHosts: TileHosts;
  }): void;
  setTheme(theme: MapPageTheme): void;
  /** A layer that is switched on is opaque again. */
  addRemoveMapLayers(change: {
    selectedLayers: LayerSelection;
    layersUrlObj: Record<string, string>;
    mapToken: string;
  }): void;
  updateImageLayerOpacity(change: LayerOpacityChange): void;
  changeBaseMap(change: { selectedBaseMap: string }): void;
  drawShapeChangeHandler(shape: { value: 'Polygon'; geometryType: string }): void;
  clearSelectedShape(): void;
  drawPolygon(rings: Ring[]): void;
  /** Starts measuring, or starts over. */
  addRemoveMeasurementTool(): void;
  clearMeasurementTool(): void;
  setMeasurementUnit(unit: string): void;
  finishMeasurementTool(): void;
  handleMapVectorOverlay(highlight: PlacedHighlight): void;
  /** Takes a `mapCurrentView` that the page has reported. */
  setupMapFromSavedItemScreen(view: unknown): void;
};

/** The messages of the map page. */
export type MapPageEvent =
  | { type: 'mapInitEvent' | 'showPopupDetails' | 'layerLoadFailed' }
  /** Sent once, when the first tile of the map has come or failed. */
  | { type: 'baseMapShown' }
  /** Whether the map has to do without a layer, since its picture keeps failing. */
  | { type: 'lacksLayer'; data: boolean }
  | { type: 'hasDrawnShape' | 'enableFinishDrawingButton'; data: boolean }
  | { type: 'mapShapeData'; data: MapShape }
  | { type: 'hasDrawnMeasurement' | 'updatedMeasurementValue'; data: Measurement }
  /**
   * `isUnmoved`: the user has not moved the map from where it started, or where the app has put it.
   */
  | { type: 'updateMapvisibleArea'; data: MapVisibleArea; isUnmoved: boolean }
  | { type: 'updateMapClickArea'; data: MapArea };
