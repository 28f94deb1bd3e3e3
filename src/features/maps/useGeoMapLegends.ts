import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';

import { listServices } from './layerTree';
import { getKeyOfLegend } from './opacities';
import { geoMapUniqueData } from './selectors';
import { geoMapsApi } from './service';
import { updateUniqueGeoMapState } from './slice';
import type { LegendEntry } from './types';

/** A service that does not answer must not keep the legends of the others away. */
async function loadLegends(services: ReturnType<typeof listServices>, token: string) {
  const legends: Record<string, LegendEntry> = {};
  const answers = await Promise.allSettled(
    services.map(async ({ name: mapserviceName, url }) => {
      for (const layer of await geoMapsApi.fetchLegendsbyUrl(url, token)) {
        const { layerId, layerName, legend } = layer;
        const entry = { layerId, layerName, legend, mapserviceName };
        legends[getKeyOfLegend(entry)] = entry;
      }
    }),
  );
  return { legends, lacksLegends: answers.some(({ status }) => status === 'rejected') };
}

/** Loads the legends of the map services that have none yet, each once unless it fails. */
export function useGeoMapLegends() {
  const dispatch = useDispatch();
  const { mapLayerDataFromAPI, emsTokenData, legendData } = useSelector(geoMapUniqueData);
  const services = listServices(mapLayerDataFromAPI);
  const known = new Set(Object.values(legendData).map(({ mapserviceName }) => mapserviceName));
  const missing = services.filter(({ name }) => !known.has(name));
  const { data, isFetching, refetch } = useQuery({
    queryKey: ['mapLegends', missing, emsTokenData],
    queryFn: () => loadLegends(missing, emsTokenData),
    enabled: emsTokenData !== '' && missing.length > 0,
    gcTime: AppConstants.MAP_LAYER_CACHING_TIME,
    // A service may have no legends at all.
    staleTime: ({ state }) => (state.data?.lacksLegends ? 0 : Infinity),
  });

  const storeLegends = useEffectEvent(() => {
    const found = data?.legends ?? {};
    if (Object.keys(found).every((key) => Object.hasOwn(legendData, key))) return;
    dispatch(updateUniqueGeoMapState({ data: { legendData: { ...legendData, ...found } } }));
  });
  // It runs again when the slice is cleared while a map stays open.
  const hasLegends = known.size > 0;
  useEffect(() => storeLegends(), [data, hasLegends]);

  return {
    isLoading: isFetching,
    /** Whether the legends are there, as far as the services have answered. */
    isSettled: hasLegends || data !== undefined,
    lacksLegends: Boolean(data?.lacksLegends),
    retry: () => void refetch(),
  };
}
