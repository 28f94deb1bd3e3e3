import XYZ from 'ol/source/XYZ.js';

import {
  BASE_MAPS_TILES,
  type BaseMapKey,
  getTileTemplate,
  type TileHosts,
} from '@/features/maps/baseMaps';

import type { Sheet } from './sheet';
import { tell } from './tell';
import { createTiles } from './tiles';

const osm = '© <a href="https://www.openstreetmap.org/copyright">OpenStreetMap</a> contributors';
const esri = (sources: string) => `Powered by <a href="https://www.esri.com">Esri</a> | ${sources}`;
const roads = esri(`HERE, Garmin, ${osm}`);

/** `sea` is the colour while tiles are loading; the host has no tiles beyond `maxZoom`. */
const looks: Record<BaseMapKey, { sea: string; maxZoom: number; credit: string }> = {
  OSM: { sea: '#aad3df', maxZoom: 18, credit: osm },
  darkGrayCanvas: { sea: '#232227', maxZoom: 16, credit: roads },
  worldImagery: { sea: '#0b2a4a', maxZoom: 18, credit: esri('Maxar, Earthstar Geographics') },
  lightGrayCanvas: { sea: '#d0cfd4', maxZoom: 16, credit: roads },
  worldOceanBase: { sea: '#8db3e2', maxZoom: 10, credit: esri('GEBCO, NOAA, Garmin') },
  worldStreetMap: { sea: '#b5d9f2', maxZoom: 18, credit: roads },
  worldTopoMap: { sea: '#bfe3f7', maxZoom: 18, credit: esri(`HERE, Garmin, USGS, ${osm}`) },
};

/** Shows the first base map, and returns a function that changes it. */
export function createBaseMap(sheet: Sheet, hosts: TileHosts) {
  createTiles(sheet, () => tell({ type: 'baseMapShown' }));
  let shown: BaseMapKey | undefined;

  const show = (key?: string) => {
    const entry = BASE_MAPS_TILES.find((known) => known.key === key) ?? BASE_MAPS_TILES[0];
    if (entry.key === shown) return;
    shown = entry.key;
    const { sea, maxZoom, credit } = looks[entry.key];
    document.body.style.backgroundColor = sea;
    const url = getTileTemplate(entry, hosts);
    sheet.layer.setSource(new XYZ({ url, maxZoom, attributions: credit }));
  };
  show();
  return show;
}
