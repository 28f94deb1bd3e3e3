import { useEffect, useRef, useState } from 'react';

import { getOwn } from '@/utils/getOwn';

import { MapSearchType } from './constants';
import { getShapeArea } from './criteria';
import { getLayerDetail, joinKey } from './keys';
import { filterLayersTree, trackMapSearchEvent } from './searchResults';
import { constructWhereClause, geoMapsApi } from './service';
import type { MapAsset, MapContainerInfo, MapState, SearchResultNode } from './types';
import { useMapState } from './useMapState';

type MapSearchRequest = { searchValue: string; userAction: MapSearchType };
type Found = Required<Pick<MapState, 'lacksResults' | 'hasMoreResults'>> & {
  results: SearchResultNode[];
};

/** Searches the layers that one map shows. Only the latest search counts. */
export function useGeoMapsSearch(containerInfo: MapContainerInfo) {
  const { read, update } = useMapState(containerInfo);
  const [status, setStatus] = useState<'idle' | 'loading' | 'done'>('idle');
  const turn = useRef(0);
  useEffect(() => () => void (turn.current += 1), []);

  /** Returns the results and whether that is all, or undefined if the search was cancelled. */
  async function fetchSearch({
    searchValue,
    userAction,
  }: MapSearchRequest): Promise<Found | undefined> {
    const map = read();
    const area = {
      [MapSearchType.mapClick]: map.mapClickArea,
      [MapSearchType.polygon]: getShapeArea(map.mapSelectedAreaDetails),
      [MapSearchType.search]: map.mapVisibleArea,
    }[userAction];
    if (!area.coordinates || !area.geometryType) return undefined;

    turn.current += 1;
    const own = turn.current;
    setStatus('loading');
    const layers = map.selectedMapLayers.flatMap((key) => {
      const { layerKey, layerId: ownId } = getLayerDetail(key);
      const url = getOwn(map.layersUrlObj, layerKey);
      const layerId = getOwn(map.searchQueryIdsDict, key) ?? ownId;
      return url
        ? { key, queryKey: joinKey(layerKey, layerId), url, layerId, token: map.emsTokenData }
        : [];
    });
    const search = async (layer: (typeof layers)[number]) => {
      const where =
        searchValue && constructWhereClause(await geoMapsApi.fetchFields(layer), searchValue);
      return geoMapsApi.getMapSearch(layer, area, where);
    };
    const found = new Map<string, MapAsset[]>();
    let hasMoreResults = false;
    // The results of some layers are shown even if others fail.
    const answers = await Promise.allSettled(
      layers.map(async (layer) => {
        const { assets, hasMore } = await search(layer);
        found.set(layer.key, assets);
        hasMoreResults ||= hasMore;
      }),
    );
    if (own !== turn.current) return undefined;
    // The user has chosen other layers meanwhile.
    if (read().selectedMapLayers !== map.selectedMapLayers) {
      setStatus('idle');
      return fetchSearch({ searchValue, userAction });
    }

    const results = filterLayersTree(map.mapLayersData, found);
    const lacksResults = answers.some(({ status: end }) => end === 'rejected');
    update({ searchResultData: results, lacksResults, hasMoreResults });
    setStatus('done');
    trackMapSearchEvent(
      userAction,
      results,
      layers.map(({ queryKey }) => queryKey),
    );
    return { results, lacksResults, hasMoreResults };
  }

  function cancel() {
    turn.current += 1;
    setStatus('idle');
  }

  return {
    fetchSearch,
    cancel,
    isSearchloading: status === 'loading',
    hasSearched: status === 'done',
    clearData() {
      cancel();
      update({ searchResultData: [] });
    },
  };
}
