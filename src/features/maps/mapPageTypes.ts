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
  /** Pipelines and areas have none. */
  coordinates: [x?: number, y?: number];
  /** The asset with the name of its layer among its attributes. */
  layerData: MapAsset[];
  assetData: Record<string, MapAsset[]>;
  itemData: MapAsset;
};

export type Measurement = { measurementValue: string; currentUnit: string };

/** What the app can ask of the map page. */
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
  /** Starts measuring, anew if it is going on. */
  addRemoveMeasurementTool(): void;
  clearMeasurementTool(): void;
  setMeasurementUnit(unit: string): void;
  finishMeasurementTool(): void;
  handleMapVectorOverlay(highlight: AssetHighlight): void;
  /** Takes a `mapCurrentView` that the page has reported. */
  setupMapFromSavedItemScreen(view: unknown): void;
};

/** What the map page tells the app. */
export type MapPageEvent =
  | { type: 'mapInitEvent' | 'showPopupDetails' | 'layerLoadFailed' }
  | { type: 'hasDrawnShape' | 'enableFinishDrawingButton'; data: boolean }
  | { type: 'mapShapeData'; data: MapShape }
  | { type: 'hasDrawnMeasurement' | 'updatedMeasurementValue'; data: Measurement }
  /** `isUnmoved`: the map still stands where it started, or where the app has put it. */
  | { type: 'updateMapvisibleArea'; data: MapVisibleArea; isUnmoved: boolean }
  | { type: 'updateMapClickArea'; data: MapArea };
