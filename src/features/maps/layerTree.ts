import { getOwn } from '@/utils/getOwn';

import { getKey, isHeaderKey, joinKey } from './keys';
import type { KeyedLayerNode, LayerSelection, MapLayerNode, MapSharedData } from './types';

type Tree = readonly KeyedLayerNode[];

export const flattenTree = <Node extends { children: readonly Node[] }>(
  nodes: readonly Node[],
): Node[] => nodes.flatMap((node) => [node, ...flattenTree(node.children)]);

/** Gives each node the key that the sheet, the page and saved views use for it. */
export const formateLayerData = (list: readonly MapLayerNode[]): KeyedLayerNode[] =>
  list.map((top) => {
    const topKey = getKey(top.name);
    const format = (nodes: readonly MapLayerNode[], above: string): KeyedLayerNode[] =>
      nodes.flatMap((node) => {
        const serviceKey = node.url ? getKey(node.name) : above;
        if (node.children.length > 0) {
          const key = `${topKey}_${getKey(node.name)}_header`;
          return { ...node, key, children: format(node.children, serviceKey) };
        }
        return node.id === undefined
          ? []
          : { ...node, key: joinKey(serviceKey, node.id), children: [] };
      });
    return { ...top, key: `${topKey}_header`, children: format(top.children, topKey) };
  });

export const listServices = (list: readonly MapLayerNode[]) =>
  flattenTree(list).flatMap(({ name, url }) => (url ? { key: getKey(name), name, url } : []));

/** The data that is derived from a layer list. */
export function getLayerData(
  list: MapLayerNode[],
): Omit<MapSharedData, 'legendData' | 'emsTokenData'> {
  const tree = formateLayerData(list);
  const nodes = flattenTree(tree);
  const layers = nodes.filter(({ key }) => !isHeaderKey(key));
  const byKey = (getValue: (layer: KeyedLayerNode) => string | undefined) =>
    Object.fromEntries(
      layers.flatMap((layer) => {
        const value = getValue(layer);
        return value === undefined ? [] : [[layer.key, value]];
      }),
    );
  return {
    mapLayerDataFromAPI: list,
    mapLayersData: tree,
    layersUrlObj: Object.fromEntries(listServices(list).map(({ key, url }) => [key, url])),
    resetLayers: Object.fromEntries(nodes.map(({ key }) => [key, false])),
    layerNamesDict: byKey(({ name }) => name),
    legendsMapDict: byKey(({ key, legendId }) =>
      legendId === undefined ? undefined : key.replace(/[^_]*$/, String(legendId)),
    ),
    searchQueryIdsDict: byKey(({ queryId }) => queryId?.toString()),
  };
}

/** The keys, with header keys replaced by the layers below them, without duplicates. */
export function expandKeys(keys: readonly string[], tree: Tree): string[] {
  const nodes = Object.fromEntries(flattenTree(tree).map((node) => [node.key, node]));
  const below = (key: string) =>
    flattenTree(getOwn(nodes, key)?.children ?? []).map((node) => node.key);
  return [...new Set(keys.flatMap((key) => [...below(key), key]))];
}

export const toSelection = (keys: readonly string[]): LayerSelection =>
  Object.fromEntries(keys.map((key) => [key, true]));

/** The part of a map's state that depends on the ticked keys. */
export function getChosenLayers(keys: readonly string[], tree: Tree) {
  const all = expandKeys(keys, tree);
  return {
    shown: all.filter((key) => !isHeaderKey(key)),
    selectedLayersToBookmark: toSelection(all),
  };
}
