import { assetServices } from './catalogue';
import { findAssets } from './findAssets';
import { type Point, project } from './geometry';

const layers = assetServices.flatMap((service) => service.layers);
const envelope = (southWest: Point, northEast: Point) => ({
  geometry: [...project(southWest), ...project(northEast)].join(),
  geometryType: 'esriGeometryEnvelope',
});
const polygon = (...corners: Point[]) => ({
  geometry: JSON.stringify({ rings: [[...corners, corners[0]!].map(project)] }),
  geometryType: 'esriGeometryPolygon',
});
const world = envelope([-180, -80], [180, 80]);
const find = (name: string, query: Parameters<typeof findAssets>[1]) =>
  findAssets(
    layers.find((layer) => layer.name === name)!,
    query,
  ).map(({ attributes }) => attributes.name);

test.each([
  [
    'Refineries',
    { ...world, where: "LOWER(name) LIKE '%o''neil%' OR LOWER(country) LIKE '%o''neil%'" },
    ["O'Neil Point"],
  ],
  ['Refineries', polygon([-100, 41], [-100, 43], [-97, 43]), ["O'Neil Point"]],
  ['Refineries', polygon([-100, 41], [-97, 43], [-97, 41]), []],
  // The pipeline only passes through this box.
  ['Gas Pipelines', envelope([150.3, -27], [150.7, -23]), ['Surat–Gladstone Gas Line']],
])('%s are found by their place and text (%#)', (name, query, names) =>
  expect(find(name, query)).toEqual(names),
);

test('a text that breaks out of its quotes is refused', () => {
  expect(() => find('Refineries', { ...world, where: "LOWER(name) LIKE '%o'neil%'" })).toThrow(
    'where',
  );
});
