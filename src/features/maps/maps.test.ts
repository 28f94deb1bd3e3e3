import {
  formatSelectedLayersValues,
  generateBookmarkCriterias,
  getSavedOpacities,
  getSelectedMapLayersWithOpacity,
  isShownView,
} from './criteria';
import { formatAttribute } from './formatAttribute';
import { getRows, toggleNode, toStoredChoice } from './layerChoice';
import { getChosenLayers, getLayerData } from './layerTree';
import { withOpacity } from './opacities';
import { constructWhereClause, toAssets } from './service';
import { layerListShape } from './shapes';
import {
  clearMapLayersData,
  defaultMapState,
  findMapState,
  geoMapsReducer,
  setSelectedMapLayersData,
  updateRecentSearch,
} from './slice';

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

it('stores everything only while everything is ticked', () => {
  const tree = data.mapLayersData;
  const all = toStoredChoice(tree, ['Gas_header', 'OilAssets_header']);
  expect(all).toEqual([
    'OilAssets_header',
    'OilAssets_Storage_header',
    'Gas_header',
    'Gas_LNGTerminals_header',
  ]);
  const tanks = getRows(tree, 'tank farms', () => true).at(-1)!;
  const rest = toStoredChoice(tree, toggleNode(tanks, all));
  expect(getChosenLayers(rest, tree).shown.sort()).toEqual([
    'LNGTerminals_3',
    'OilAssets_1',
    'Outages_0',
  ]);
});

it('keeps a search text inside its literal, and asks text fields only', () => {
  const fields = [
    { name: 'name', type: 'esriFieldTypeString' },
    { name: 'capacity', type: 'esriFieldTypeInteger' },
    { name: 'owner', type: 'esriFieldTypeString' },
  ];
  expect(constructWhereClause(fields, "O’Neil'")).toBe(
    "LOWER(name) LIKE '%o''neil''%' OR LOWER(owner) LIKE '%o''neil''%'",
  );
});

it('writes the dates of an asset as the user writes them, and no other figures', () => {
  const fields = ['opened', 'seen'].map((name) => ({ name, type: 'esriFieldTypeDate' }));
  const time = Date.UTC(2025, 0, 1);
  const attributes = { opened: time, seen: time + 47_100_000, capacity: time };
  const [asset] = toAssets({ features: [{ attributes }], fieldAliases: {}, fields });
  const preferences = { culture: 'en-GB', utcOffset: -5, timeZoneAbbreviation: 'EST' };
  expect(
    Object.values(asset?.attributes ?? {}).map((value) => formatAttribute(value, preferences)),
  ).toEqual(['01/01/2025', '01/01/2025 08:05:00 EST', '1735689600000']);
});

it('remembers five searches, the last used first, and its layers when other maps are cleared', () => {
  const searches = [...'abcdefd'].map((name) =>
    updateRecentSearch({ id: '', data: { name, layer: 'Gas' } }),
  );
  const choices = ['', 'card'].map((id) => setSelectedMapLayersData({ id, data: ['Gas_1'] }));
  const before = [...searches, ...choices].reduce(geoMapsReducer, undefined);
  const state = geoMapsReducer(before, clearMapLayersData());
  expect(findMapState(state).selectedMapLayers).toEqual(['Gas_1']);
  expect(findMapState(state, 'card').selectedMapLayers).toEqual([]);
  expect(findMapState(state).recentSearch).toEqual(
    [...'dfecb'].map((name) => ({ name, layer: 'Gas' })),
  );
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
