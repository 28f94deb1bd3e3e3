import { readFileSync } from 'node:fs';
import { feature } from 'topojson-client';
import type { GeometryCollection, Topology } from 'topojson-specification';

import {
  type Box,
  getBox,
  isInside,
  type Line,
  overlap,
  type Point,
  project,
  unwrap,
} from './geometry';

/** A country's mainland, or one of its islands. */
export type Land = { country: string; rings: Line[]; box: Box };

/** The scale of the outlines, which are in the public domain. */
type Detail = '110m' | '50m' | '10m';
type Atlas = Topology<{ countries: GeometryCollection<{ name: string }> }>;

const lands = new Map<Detail, Land[]>();

function readLands(detail: Detail): Land[] {
  const file = require.resolve(`world-atlas/countries-${detail}.json`);
  const atlas = JSON.parse(readFileSync(file, 'utf8')) as Atlas;
  return feature(atlas, atlas.objects.countries).features.flatMap(({ geometry, properties }) => {
    if (geometry.type !== 'Polygon' && geometry.type !== 'MultiPolygon') return [];
    const polygons = geometry.type === 'Polygon' ? [geometry.coordinates] : geometry.coordinates;
    return polygons.flatMap((polygon) => {
      const degrees = polygon.map((ring) => unwrap(ring.map(([x = 0, y = 0]) => [x, y])));
      const [west, , east] = getBox(degrees);
      // Land that crosses the date line is drawn at both ends of the map.
      const turns = [0, ...(east > 180 ? [-360] : []), ...(west < -180 ? [360] : [])];
      return turns.map((turn) => {
        const rings = degrees.map((ring) => ring.map(([x, y]) => project([x + turn, y])));
        return { country: properties.name, rings, box: getBox(rings) };
      });
    });
  });
}

export function getLands(detail: Detail): Land[] {
  const known = lands.get(detail) ?? readLands(detail);
  lands.set(detail, known);
  return known;
}

/** The country at a point; undefined at sea. */
export const findCountry = (point: Point) =>
  getLands('50m').find(
    ({ box, rings }) => overlap(box, [...point, ...point]) && isInside(point, rings),
  )?.country;
