import type { CriterionValue, MapBookmarkCriterion } from '@/features/bookmarks/maps/slice';
import { getOwn } from '@/utils/getOwn';
import { isRecord } from '@/utils/shape';
import { toWords } from '@/utils/straightenQuotes';

import { DEFAULT_BASE_MAP } from './baseMaps';
import { DEFAULT_OPACITY, MAP_BOOKMARK_CRITERIA_TYPES as Keys } from './constants';
import { isHeaderKey } from './keys';
import { getLegendKey, getOpacity, withOpacity } from './opacities';
import type {
  LayerSelection,
  LegendOpacities,
  MapArea,
  MapShape,
  MapSharedData,
  MapState,
  MapVisibleArea,
} from './types';

type Criteria = readonly MapBookmarkCriterion[];

const checked = <Value>(Value: Value) => ({ Value, checked: true });

/** Every key of the tree, in its order, and whether it is selected. */
export const formatSelectedLayersValues = (
  selection: LayerSelection | undefined,
  resetLayers: LayerSelection,
): CriterionValue<string>[] =>
  Object.entries({ ...resetLayers, ...selection }).map(([Value, isSelected]) => ({
    Value,
    checked: isSelected,
  }));

/** "<layer key>-<percent>" for each layer that is shown. */
export const getSelectedMapLayersWithOpacity = (
  layerKeys: readonly string[],
  opacities: LegendOpacities,
  legendsMapDict: MapSharedData['legendsMapDict'],
): CriterionValue<string>[] =>
  layerKeys.map((key) =>
    checked(`${key}-${getOpacity(getLegendKey(key, legendsMapDict), opacities)}`),
  );

/** A drawn shape in the form for queries and saved views; both texts are empty without a shape. */
export const getShapeArea = ({ geometry, geometryType = '' }: MapShape): MapArea => ({
  coordinates: geometry && geometry !== 'None' ? JSON.stringify(geometry) : '',
  geometryType: geometryType === 'none' ? '' : geometryType,
});

type ChosenAreas = Pick<
  MapState,
  'lastUserAction' | 'mapClickArea' | 'mapSelectedAreaDetails' | 'mapVisibleArea'
>;

function getChosenArea(map: ChosenAreas): MapArea {
  if (map.lastUserAction === 'click') return map.mapClickArea;
  if (map.lastUserAction === 'polygon') return getShapeArea(map.mapSelectedAreaDetails);
  return { coordinates: '', geometryType: map.mapVisibleArea.geometryType };
}

/** The ten parts of a saved view, in the order in which the web platform stores them too. */
export function generateBookmarkCriterias(
  layerValues: CriterionValue<string>[],
  searchText: string,
  baseMap: string,
  opacityValues: CriterionValue<string>[],
  layerNamesDict: MapSharedData['layerNamesDict'],
  mapClickArea: MapArea,
  mapVisibleArea: MapVisibleArea,
  mapSelectedAreaDetails: MapShape,
  lastUserAction: MapState['lastUserAction'],
): MapBookmarkCriterion[] {
  const { coordinates, geometryType } = getChosenArea({
    lastUserAction,
    mapClickArea,
    mapSelectedAreaDetails,
    mapVisibleArea,
  });
  return [
    { Key: Keys.layers, Values: layerValues },
    { Key: Keys.searchQuery, Values: [checked(searchText)] },
    { Key: Keys.geometryType, Values: [checked(geometryType)] },
    { Key: Keys.geometry, Values: [checked(coordinates)] },
    {
      Key: Keys.visibleArea,
      Values: [{ Value: mapVisibleArea.mapCurrentView, checked: coordinates === '' }],
    },
    { Key: Keys.personalizedLayersList, Values: [] },
    { Key: Keys.baseMap, Values: [checked(baseMap)] },
    { Key: Keys.layersOpacity, Values: opacityValues },
    { Key: Keys.layerNamesDict, Values: layerNamesDict },
    { Key: Keys.overlayExist, Values: [checked(false)] },
  ];
}

/**
 * Undefined when the view has no such part. Views can also come from the web platform, in any
 * state.
 */
function getValues(criteria: Criteria, key: string): CriterionValue[] | undefined {
  const values = criteria.find(({ Key }) => Key === key)?.Values;
  return Array.isArray(values) ? values.filter(isRecord) : undefined;
}

export const getBookmarkCriteriaByKey = (criteria: Criteria, key: string) =>
  getValues(criteria, key)?.[0];

/** The first value of a part that holds a text. */
export function getValueFromSavedItems(criteria: Criteria, key: string): string {
  const value = getBookmarkCriteriaByKey(criteria, key)?.Value;
  if (typeof value === 'string' && value !== '') return value;
  return key === Keys.baseMap ? DEFAULT_BASE_MAP : '';
}

const toTexts = (values: readonly CriterionValue[]) =>
  values.flatMap(({ Value }) => (typeof Value === 'string' ? [Value] : []));

/** The ticked texts of a part; undefined when the view has no such part. */
export function getCheckedValues(criteria: Criteria, key: string): string[] | undefined {
  const values = getValues(criteria, key);
  return values && toTexts(values.filter((value) => value.checked));
}

export type SavedOpacity = { layerKey: string; opacity: number };

export const getSavedOpacities = (criteria: Criteria): SavedOpacity[] =>
  toTexts(getValues(criteria, Keys.layersOpacity) ?? []).flatMap((value) => {
    const [, layerKey, percent = 0] = /^(.*_\d+)(?:-(\d+).*)?$/.exec(value) ?? [];
    return layerKey ? [{ layerKey, opacity: Math.min(Number(percent), DEFAULT_OPACITY) }] : [];
  });

/** Saved opacities as a map's state holds them. A layer without a legend has none. */
export const legendOpacityFromSavedItems = (
  saved: readonly SavedOpacity[],
  { legendData, legendsMapDict }: Pick<MapSharedData, 'legendData' | 'legendsMapDict'>,
) =>
  saved.reduce<LegendOpacities>((opacities, { layerKey, opacity }) => {
    const entry = getOwn(legendData, getLegendKey(layerKey, legendsMapDict));
    return entry ? withOpacity(opacities, entry, opacity) : opacities;
  }, {});

type ShownView = ChosenAreas &
  Pick<MapState, 'selectedMapLayers' | 'selectedBaseMap' | 'searchText'> & {
    opacityValues: readonly CriterionValue<string>[];
  };

/** Whether the map shows this saved view, even if it has been moved since. */
export function isShownView(criteria: Criteria, map: ShownView): boolean {
  const layers = getCheckedValues(criteria, Keys.layers)?.filter((key) => !isHeaderKey(key));
  const opacities = getCheckedValues(criteria, Keys.layersOpacity) ?? [];
  return (
    // A view lists its layers in the order of the tree, a map in the order of ticking.
    layers?.length === map.selectedMapLayers.length &&
    layers.every((key) => map.selectedMapLayers.includes(key)) &&
    toWords(getValueFromSavedItems(criteria, Keys.searchQuery)) === toWords(map.searchText) &&
    getValueFromSavedItems(criteria, Keys.geometry) === getChosenArea(map).coordinates &&
    getValueFromSavedItems(criteria, Keys.baseMap) === map.selectedBaseMap &&
    toTexts(map.opacityValues).every((value) => opacities.includes(value))
  );
}
