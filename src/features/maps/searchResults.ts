import { t } from '@/i18n/t';
import { NA } from '@/services/usage/eventParts';
import { trackMapAssertsAnalyticsUsage } from '@/services/usage/mapEvents';

import { MapSearchType } from './constants';
import { flattenTree } from './layerTree';
import type { KeyedLayerNode, MapAsset, MapState, SearchResultNode } from './types';

/** The state of a map for which nothing has been searched, or whose results are out of date. */
export const noResults = {
  searchResultData: [],
  mapViewData: undefined,
} satisfies Partial<MapState>;

/** The branches of the tree in which something was found. */
export const filterLayersTree = (
  tree: readonly KeyedLayerNode[],
  answers: ReadonlyMap<string, MapAsset[]>,
): SearchResultNode[] =>
  tree.flatMap<SearchResultNode>(({ name, key, children }) => {
    const assets = answers.get(key);
    if (assets?.length) return { name, key, children: [], assets };
    const found = filterLayersTree(children, answers);
    return found.length > 0 ? { name, key, children: found } : [];
  });

export const countAssets = (nodes: readonly SearchResultNode[]) =>
  flattenTree(nodes).reduce((sum, { assets = [] }) => sum + assets.length, 0);

export function getSearchItemDscr(node: SearchResultNode) {
  const count = countAssets([node]);
  const layers = flattenTree([node]).filter(({ assets }) => assets).length;
  return layers === 1
    ? t('maps.resultsInOneLayer', { count })
    : t('maps.searchItemDscr', { searchLength: count, searchObjCount: layers });
}

function getRegion(node: SearchResultNode) {
  const attributes = flattenTree([node]).find(({ assets }) => assets)?.assets?.[0]?.attributes;
  return String(attributes?.Continent ?? attributes?.Country ?? NA);
}

/** A search for a text is reported by the sheet. */
export function trackMapSearchEvent(
  kind: MapSearchType,
  [first]: readonly SearchResultNode[],
  keys: readonly string[],
) {
  if (!first || kind === MapSearchType.search) return;
  const places = [...new Set(first.children.map(getRegion))];
  if (kind === MapSearchType.polygon)
    void trackMapAssertsAnalyticsUsage('create polygon', keys, places);
  else void trackMapAssertsAnalyticsUsage('map_click', keys, places.slice(0, 1));
}
