import type { routes, Trade } from './places';

export type Mark = 'circle' | 'square' | 'triangle' | 'diamond' | 'line' | 'area';

type Source =
  /** `count` assets around each place of that trade, within `reach` degrees. */
  | { trade: Trade; count: number; reach: number; isAtSea?: boolean }
  | { route: keyof typeof routes }
  | { countries: Record<string, string> };

export type Layer = {
  id: number;
  name: string;
  /** The last word of its assets' names. */
  noun: string;
  mark: Mark;
  /** The colour of each status. A layer with a single colour uses it for everything. */
  colors: Record<string, string>;
  capacity: [least: number, most: number, unit: string];
  source: Source;
  /** The group that holds the layer in the list of layers. */
  group?: string;
  legendId?: number;
  queryId?: number;
};

export type MapService = { name: string; group?: string; layers: Layer[] };

/** A layer that is drawn in one colour. */
const plain = (color: string) => ({ Operating: color });
const byStatus = (color: string) => ({
  Operating: color,
  'Under construction': '#f2b705',
  Idle: '#8a939e',
});
const around = (trade: Trade, count: number, reach = 0.9) => ({ trade, count, reach });

// prettier-ignore
export const assetServices: MapService[] = [
  { name: 'Oil Assets', layers: [
    { id: 1, name: 'Refineries', noun: 'Refinery', mark: 'circle', colors: byStatus('#d6402a'), capacity: [60, 640, 'kb/d'], source: around('R', 4) },
    { id: 2, name: 'Tank Farms', group: 'Storage', noun: 'Tank Farm', mark: 'square', colors: plain('#9a5b2e'), capacity: [400, 12000, 'kb'], source: around('R', 3, 1.4) },
    { id: 8, name: 'Crude Terminals', group: 'Storage', noun: 'Terminal', mark: 'diamond', colors: plain('#e8821e'), capacity: [200, 2400, 'kb/d'], source: around('R', 1, 0.4) },
    { id: 4, name: 'Crude Pipelines', group: 'Pipelines', noun: 'Crude Line', mark: 'line', colors: plain('#b3261e'), capacity: [200, 1400, 'kb/d'], source: { route: 'crude' } },
    { id: 5, name: 'Product Pipelines', group: 'Pipelines', noun: 'Products Line', mark: 'line', colors: plain('#e8821e'), capacity: [80, 900, 'kb/d'], source: { route: 'products' } },
    { id: 6, name: 'Oil Fields', group: 'Upstream', noun: 'Oil Field', mark: 'area', colors: plain('#2f8f46'), capacity: [20, 900, 'kb/d'], source: around('O', 5, 1.8) },
    { id: 7, name: 'Offshore Platforms', group: 'Upstream', noun: 'Platform', mark: 'triangle', colors: plain('#146c5c'), capacity: [15, 220, 'kb/d'], source: { ...around('S', 7, 1.2), isAtSea: true } },
  ] },
  { name: 'LNG Terminals', group: 'Gas', layers: [
    { id: 3, legendId: 7, queryId: 9, name: 'Import Terminals', noun: 'LNG Import Terminal', mark: 'triangle', colors: byStatus('#1f6fd0'), capacity: [2, 22, 'Mt/year'], source: around('I', 2, 0.35) },
    { id: 4, name: 'Export Terminals', noun: 'LNG Export Terminal', mark: 'diamond', colors: byStatus('#12a4c9'), capacity: [4, 32, 'Mt/year'], source: around('E', 2, 0.35) },
  ] },
  { name: 'Gas Network', group: 'Gas', layers: [
    { id: 0, name: 'Gas Pipelines', noun: 'Gas Line', mark: 'line', colors: plain('#1f6fd0'), capacity: [5, 55, 'Bcm/year'], source: { route: 'gas' } },
    { id: 1, name: 'Processing Plants', noun: 'Gas Plant', mark: 'square', colors: plain('#5a4fcf'), capacity: [100, 1800, 'MMcf/d'], source: around('G', 3, 1.4) },
    { id: 2, name: 'Gas Storage', noun: 'Gas Storage', mark: 'circle', colors: plain('#6aa9e9'), capacity: [5, 140, 'Bcf'], source: around('P', 1, 2) },
    { id: 3, name: 'Gas Fields', noun: 'Gas Field', mark: 'area', colors: plain('#c2418f'), capacity: [100, 4000, 'MMcf/d'], source: around('G', 4, 1.8) },
  ] },
  { name: 'Outages', group: 'Gas', layers: [
    { id: 0, name: 'Outages', noun: 'Compressor Outage', mark: 'diamond', colors: { Planned: '#f2b705', Unplanned: '#e0102f' }, capacity: [20, 600, 'MMcf/d'], source: around('G', 2, 1.5) },
  ] },
  { name: 'Power Plants', layers: [
    { id: 0, name: 'Nuclear', noun: 'Nuclear Station', mark: 'circle', colors: byStatus('#8e3fbf'), capacity: [900, 5600, 'MW'], source: around('N', 2, 1.6) },
    { id: 1, name: 'Gas-fired', noun: 'Combined Cycle', mark: 'square', colors: plain('#3c8dbc'), capacity: [300, 2400, 'MW'], source: around('P', 3, 2.4) },
    { id: 2, name: 'Coal-fired', noun: 'Coal Station', mark: 'square', colors: plain('#4a4f57'), capacity: [400, 3600, 'MW'], source: around('P', 1, 2.8) },
    { id: 3, name: 'Wind', group: 'Renewables', noun: 'Wind Farm', mark: 'triangle', colors: plain('#2bb3a3'), capacity: [50, 900, 'MW'], source: around('P', 3, 3.5) },
    { id: 4, name: 'Solar', group: 'Renewables', noun: 'Solar Park', mark: 'circle', colors: plain('#f0c419'), capacity: [30, 1200, 'MW'], source: around('P', 3, 3.5) },
  ] },
  { name: 'Chemicals', layers: [
    { id: 0, name: 'Steam Crackers', noun: 'Cracker', mark: 'diamond', colors: byStatus('#c2418f'), capacity: [400, 1800, 'kt/year'], source: around('C', 2, 0.6) },
    { id: 1, name: 'Ammonia Plants', noun: 'Ammonia Plant', mark: 'circle', colors: plain('#6b9e1f'), capacity: [300, 1300, 'kt/year'], source: around('C', 1, 1.2) },
  ] },
];

const rated = (risk: string, countries: string) =>
  Object.fromEntries(countries.split(', ').map((country) => [country, risk]));

export const riskServices: MapService[] = [
  {
    name: 'Supply Risk',
    layers: [
      {
        id: 0,
        name: 'Country Risk',
        noun: 'Crude Supply',
        mark: 'area',
        colors: { Low: '#2f8f46', Elevated: '#f2b705', High: '#e0102f' },
        capacity: [600, 9000, 'kb/d'],
        source: {
          countries: {
            ...rated('Low', 'Canada, United States of America, Brazil, Norway, Guyana, Oman'),
            ...rated('Elevated', 'Mexico, Colombia, Algeria, Angola, Kazakhstan, Saudi Arabia'),
            ...rated('High', 'Venezuela, Libya, Nigeria, Iraq, Iran, Russia'),
          },
        },
      },
    ],
  },
];

export const getServicePath = ({ name }: MapService) => name.replaceAll(' ', '_');

type Node = { name: string; children?: Node[] };

/** Puts the nodes of a group below one parent node, at the place of the first of them. */
function nest(entries: [group: string | undefined, node: Node][]): Node[] {
  const nodes: Node[] = [];
  for (const [name, node] of entries) {
    const group = nodes.find((known) => known.name === name);
    if (group) group.children?.push(node);
    else nodes.push(name === undefined ? node : { name, children: [node] });
  }
  return nodes;
}

/**
 * The list of layers for the app. A service that has a layer of its own name is shown as that
 * layer.
 */
export function listLayers(services: MapService[], getUrl: (service: MapService) => string) {
  const toLeaf = ({ name, id, legendId, queryId }: Layer) => ({ name, id, legendId, queryId });
  return nest(
    services.map((service) => {
      const own = service.layers.find(({ name }) => name === service.name);
      const children = nest(service.layers.map((layer) => [layer.group, toLeaf(layer)]));
      const node = own ? toLeaf(own) : { name: service.name, children };
      return [service.group, { ...node, url: getUrl(service) }];
    }),
  );
}
