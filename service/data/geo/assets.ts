import { createRandom, type Random } from '../random';
import type { Layer } from './catalogue';
import {
  type Box,
  type Geometry,
  getBox,
  getLines,
  type Line,
  type Point,
  project,
} from './geometry';
import { findCountry, getLands } from './outlines';
import { type Place, places, routes } from './places';

const { cos, hypot, PI, round, sin } = Math;

export const fieldAliases = {
  objectid: 'objectid',
  name: 'Name',
  operator: 'Operator',
  status: 'Status',
  capacity: 'Capacity',
  unit: 'Unit',
  start_year: 'Start Year',
  inspected: 'Last Inspection',
  country: 'Country',
  continent: 'Continent',
};

const fieldTypes: Record<string, string> = {
  objectid: 'esriFieldTypeInteger',
  capacity: 'esriFieldTypeInteger',
  start_year: 'esriFieldTypeInteger',
  inspected: 'esriFieldTypeDate',
};

export const fields = Object.entries(fieldAliases).map(([name, alias]) => ({
  name,
  alias,
  type: fieldTypes[name] ?? 'esriFieldTypeString',
}));

export type Asset = {
  attributes: Record<string, string | number | null> & { status: string };
  geometry: Geometry;
  box: Box;
};

type Site = {
  name: string;
  geometry: Geometry;
  country: string;
  continent?: string;
  status?: string;
};

const operators = [
  'Aldane Energy',
  'Borealis Resources',
  'Castellan Petroleum',
  'Dunmore Midstream',
  'Everline Power',
  'Halcyon Gas',
  'Kestrel Industries',
  'Lodestar Holdings',
  'Marrow Point',
  'Norvane',
  'Ostrava & Finch',
  'Solace Infrastructure',
];
const quarters = ['North', 'South', 'East', 'West', 'Central', 'Main', 'New', 'Old'];

/** For the tests: far from all others, and with a quote in its name. */
const lonelyRefinery: Site = {
  name: "O'Neil Point",
  geometry: toPoint([-98.6, 42.45]),
  country: 'United States of America',
  continent: 'North America',
};

function toPoint(degrees: Point) {
  const [x, y] = project(degrees);
  return { x: round(x), y: round(y) };
}

const toLine = (degrees: Line): Line => degrees.map(toPoint).map(({ x, y }) => [x, y]);

const moved = ([x, y]: Point, angle: number, by: number): Point => [
  x + cos(angle) * by,
  y + sin(angle) * by * cos((y * PI) / 180),
];

/**
 * A spot in the place's own country, or at sea. The circle narrows until one is found, as small
 * islands leave little room.
 */
function findSpot({ at, country }: Place, reach: number, isAtSea: boolean, random: Random): Point {
  for (let distance = reach; distance > 0.02; distance *= 0.85) {
    const spot = moved(at, random.next() * 2 * PI, distance * (0.2 + 0.8 * random.next()));
    if (findCountry(project(spot)) === (isAtSea ? undefined : country)) return spot;
  }
  return at;
}

function outlineField(centre: Point, random: Random): Geometry {
  const size = 0.12 + random.next() * 0.25;
  const ring = Array.from({ length: 12 }, (_, index) =>
    moved(centre, (-index * PI) / 6, size * (0.65 + 0.35 * random.next())),
  );
  return { rings: [toLine([...ring, ...ring.slice(0, 1)])] };
}

/** Makes a pipeline bend a little, as real ones do. */
function bend(from: Point, to: Point, random: Random): Line {
  const length = hypot(to[0] - from[0], to[1] - from[1]);
  if (length < 0.7) return [to];
  const middle: Point = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
  const knee = moved(middle, random.next() * 2 * PI, length * 0.07);
  return [...bend(from, knee, random), ...bend(knee, to, random)];
}

function listSites({ source, noun, mark }: Layer, random: Random): Site[] {
  if ('countries' in source) {
    return Object.entries(source.countries).map(([country, status]) => {
      const lands = getLands('110m').filter((land) => land.country === country);
      const geometry = { rings: lands.flatMap(({ rings }) => rings) };
      const continent = places.find((place) => place.country === country)?.continent;
      return { name: `${country} ${noun}`, geometry, country, continent, status };
    });
  }
  if ('route' in source) {
    return routes[source.route].map((route) => {
      const stops = route.split(', ').map((stop) => {
        const place = places.find(({ name }) => name === stop);
        if (!place) throw new Error(`There is no place ${stop}`);
        return place;
      });
      const path = stops.flatMap(({ at }, index) => bend(stops[index - 1]?.at ?? at, at, random));
      const [first, last] = [stops[0]!, stops.at(-1)!];
      const name = `${first.name}–${last.name} ${noun}`;
      return { ...first, name, geometry: { paths: [toLine(path)] } };
    });
  }
  const { trade, count, reach, isAtSea = false } = source;
  const sites = places
    .filter(({ trades }) => trades.includes(trade))
    .flatMap((place) =>
      random.sample(quarters, count).map((quarter): Site => {
        const spot = findSpot(place, reach, isAtSea, random);
        const geometry = mark === 'area' ? outlineField(spot, random) : toPoint(spot);
        const name = count > 1 ? `${place.name} ${quarter} ${noun}` : `${place.name} ${noun}`;
        return { ...place, name, geometry };
      }),
    );
  return noun === 'Refinery' ? [...sites, lonelyRefinery] : sites;
}

function createAssets(layer: Layer): Asset[] {
  const random = createRandom(layer.name);
  const [least, most, unit] = layer.capacity;
  const statuses = Object.keys(layer.colors);
  return listSites(layer, random).map(({ name, geometry, country, continent, status }, index) => ({
    geometry,
    box: getBox(getLines(geometry)),
    attributes: {
      objectid: index + 1,
      name,
      // Countries have neither an operator nor a status.
      operator: status ? null : random.pick(operators),
      status: status ?? random.pick(random.chance(0.7) ? statuses.slice(0, 1) : statuses),
      capacity: random.int(least, most),
      unit,
      start_year: status ? null : random.int(1968, 2024),
      inspected: status ? null : Date.UTC(2025, index % 12, 1 + (index % 28)),
      country,
      continent: continent ?? null,
    },
  }));
}

const known = new Map<Layer, Asset[]>();

/** The same on every machine. Made when the layer is first requested. */
export function getAssets(layer: Layer): Asset[] {
  const assets = known.get(layer) ?? createAssets(layer);
  known.set(layer, assets);
  return assets;
}
