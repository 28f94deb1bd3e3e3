import { readMapData, toMapData } from './mapData';

const values = (Value: string) => [{ Value, checked: true }];
const part = (Key: string, value: string) => ({ Key, Values: values(value) });

test.each([
  [[{ Name: 'Base_Map', Key: 'Other', Values: values('OSM') }], [part('Base_Map', 'OSM')]],
  [[null, 'text', { Values: [] }, part('Base_Map', 'OSM')], [part('Base_Map', 'OSM')]],
  [{ Name: 'Base_Map' }, []],
  [undefined, []],
])('the saved view %j is read as far as it can be', (mapData, criteria) => {
  expect(readMapData(mapData)).toEqual(criteria);
});

test('what the user has not changed stays as it was saved, even if the map does not hold it', () => {
  const saved = [part('Layers_Opacity', 'OilAssets_1-40'), part('Base_Map', 'OSM')];
  const restored = [part('Base_Map', 'OSM'), part('Layers_Opacity', ''), part('Geometry', '')];

  expect(toMapData([part('Base_Map', 'topo'), ...restored.slice(1)], restored, saved)).toEqual([
    { Name: 'Base_Map', Values: values('topo') },
    { Name: 'Layers_Opacity', Values: values('OilAssets_1-40') },
    { Name: 'Geometry', Values: values('') },
  ]);
});
