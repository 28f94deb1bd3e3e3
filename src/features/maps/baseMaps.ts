/** The hosts of the tiles; a setting of the environment. */
export type TileHosts = { osmTiles: string; arcgisTiles: string };

type BaseMapEntry = { key: string; label: string; host: keyof TileHosts; path: string };

const arcgis = <Key extends string>(key: Key, label: string, service: string) =>
  ({
    key,
    label,
    host: 'arcgisTiles',
    path: `/ArcGIS/rest/services/${service}/MapServer/tile/{z}/{y}/{x}`,
  }) as const;

export const BASE_MAPS_TILES = [
  { key: 'OSM', label: 'Open Street Map', host: 'osmTiles', path: '/{z}/{x}/{y}.png' },
  arcgis('darkGrayCanvas', 'Dark Gray Canvas', 'Canvas/World_Dark_Gray_Base'),
  arcgis('worldImagery', 'World Imagery', 'World_Imagery'),
  arcgis('lightGrayCanvas', 'Light Gray Canvas', 'Canvas/World_Light_Gray_Base'),
  arcgis('worldOceanBase', 'World Ocean Base', 'Ocean/World_Ocean_Base'),
  arcgis('worldStreetMap', 'World Street Map', 'World_Street_Map'),
  arcgis('worldTopoMap', 'World Topo Map', 'World_Topo_Map'),
] as const satisfies readonly BaseMapEntry[];

export type BaseMapKey = (typeof BASE_MAPS_TILES)[number]['key'];

export const DEFAULT_BASE_MAP = BASE_MAPS_TILES[0].key;

/** With "{z}", "{x}" and "{y}" still to be filled in. */
export const getTileTemplate = ({ host, path }: BaseMapEntry, hosts: TileHosts) =>
  hosts[host] + path;

/** The tile that shows Europe, Africa and the Gulf. */
export const getPreviewUrl = (entry: BaseMapEntry, hosts: TileHosts) =>
  getTileTemplate(entry, hosts).replace('{z}', '2').replace('{x}', '2').replace('{y}', '1');
