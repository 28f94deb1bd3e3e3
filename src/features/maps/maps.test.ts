import {
  formatSelectedLayersValues,
  generateBookmarkCriterias,
  getSavedOpacities,
  getSelectedMapLayersWithOpacity,
  isShownView,
} from './criteria';
import { getRows, toggleNode } from './layerChoice';
import { getChosenLayers, getLayerData } from './layerTree';
import { withOpacity } from './opacities';
import { layerListShape } from './shapes';
import { defaultMapState } from './slice';

const data = getLayerData(
  layerListShape.read([
    {
      name: 'Oil Assets',
      url: 'https://maps/oil',
      children: [
        { name: 'Refineries', id: 1, children: null },
        { name: 'Storage', children: [{ name: 'Tank Farms', id: 2 }] },
      ],
    },
    {
      name: 'Gas',
      children: [
        {
          name: 'LNG Terminals',
          url: 'https://maps/lng',
          children: [{ name: 'Import Terminals', id: 3, legendId: 7, queryId: 9 }],
        },
        { name: 'Outages', url: 'https://maps/outages', id: 0 },
      ],
    },
  ]) ?? [],
);

it.each([
  [
    ['Oil Assets', 'Gas', 'Refineries'],
    ['LNGTerminals_3', 'Outages_0', 'OilAssets_2'],
  ],
  [
    ['Oil Assets', 'Outages', 'Import Terminals'],
    ['OilAssets_1', 'OilAssets_2', 'LNGTerminals_3', 'Outages_0'],
  ],
  [['Outages'], ['Outages_0']],
  [['Import Terminals'], ['LNGTerminals_3']],
  [['Gas', 'Gas'], []],
])('pressing %j shows %j', (names, shown) => {
  const rows = getRows(data.mapLayersData, '', () => true);
  const choice = names.reduce<string[]>(
    (keys, name) =>
      toggleNode(
        rows.find(({ node }) => node.name === name)!,
        keys,
      ),
    [],
  );
  expect(getChosenLayers(choice, data.mapLayersData).shown).toEqual(shown);
});

function show(keys: string[], selectedBaseMap = 'OSM') {
  const { shown, selectedLayersToBookmark } = getChosenLayers(keys, data.mapLayersData);
  const faded = withOpacity(
    {},
    { layerName: 'Import Terminals', layerId: 7, mapserviceName: 'LNG Terminals' },
    40,
  );
  const opacityValues = getSelectedMapLayersWithOpacity(shown, faded, data.legendsMapDict);
  const map = { ...defaultMapState, selectedMapLayers: shown, selectedBaseMap, opacityValues };
  const layers = formatSelectedLayersValues(selectedLayersToBookmark, data.resetLayers);
  const criteria = generateBookmarkCriterias(
    layers,
    '',
    selectedBaseMap,
    opacityValues,
    {},
    map.mapClickArea,
    map.mapVisibleArea,
    {},
    '',
  );
  return { map, criteria };
}

it('saves the opacity of a layer whose legend stands under another id', () => {
  expect(getSavedOpacities(show(['Gas_header']).criteria)).toEqual([
    { layerKey: 'LNGTerminals_3', opacity: 40 },
    { layerKey: 'Outages_0', opacity: 100 },
  ]);
});

it('takes a saved view for the shown one only when it fits in all', () => {
  const { map, criteria } = show(['Outages_0', 'OilAssets_1']);
  expect(isShownView(criteria, map)).toBe(true);
  expect(isShownView(show(['Outages_0']).criteria, map)).toBe(false);
  expect(isShownView(show(['Outages_0', 'OilAssets_1'], 'worldImagery').criteria, map)).toBe(false);
});
