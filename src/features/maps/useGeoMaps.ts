import { useQuery } from '@tanstack/react-query';
import { dequal } from 'dequal';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { readForViews } from '@/store/readForViews';

import { getLayerData, listServices } from './layerTree';
import { geoMapUniqueData } from './selectors';
import { geoMapsApi } from './service';
import { updateUniqueGeoMapState } from './slice';
import type { MapContainerInfo } from './types';

const staleTime = AppConstants.MAP_LAYER_CACHING_TIME;

/** A picture can fail for other reasons than an old token, and a new token reloads all of them. */
const MIN_TOKEN_AGE = 60_000;

/** Loads the token of the map services and the layer list, and updates the shared data. */
export function useGeoMaps({ cacheKey, from }: MapContainerInfo) {
  const dispatch = useDispatch();
  const { emsTokenData, mapLayerDataFromAPI } = useSelector(geoMapUniqueData);
  const token = useQuery({
    queryKey: ['getEmsToken', 'maps', cacheKey],
    queryFn: (context) => readForViews(context, geoMapsApi.getEmsToken),
    staleTime,
    refetchInterval: staleTime,
  });
  const layers = useQuery({
    queryKey: ['mapLayers', cacheKey],
    queryFn: (context) =>
      readForViews(context, () =>
        geoMapsApi.getMapLayers({ isCountryRisk: from === AppConstants.FUNDAMENTALS_AND_OUTLOOKS }),
      ),
    enabled: Boolean(token.data),
    staleTime,
  });

  // Both run again when the slice is cleared while a map stays open.
  const hasToken = emsTokenData !== '';
  useEffect(() => {
    if (token.data) dispatch(updateUniqueGeoMapState({ data: { emsTokenData: token.data } }));
  }, [dispatch, token.data, hasToken]);

  const hasLayers = mapLayerDataFromAPI.length > 0;
  const storeLayers = useEffectEvent(() => {
    if (!layers.data || dequal(layers.data, mapLayerDataFromAPI)) return;
    dispatch(updateUniqueGeoMapState({ data: { ...getLayerData(layers.data), legendData: {} } }));
  });
  useEffect(() => storeLayers(), [layers.data, hasLayers]);

  const isMapLayersLoading = token.isLoading || layers.isLoading;
  return {
    isMapLayersLoading,
    isMapLayersError: !layers.data && !isMapLayersLoading && (token.isError || layers.isError),
    error: token.error ?? layers.error,
    isListed: layers.data !== undefined,
    /** Whether any layer can have a legend. */
    hasServices: listServices(layers.data ?? []).length > 0,
    retry: () => void (token.data ? layers : token).refetch(),
    renewToken() {
      const age = Date.now() - Math.max(token.dataUpdatedAt, token.errorUpdatedAt);
      if (age > MIN_TOKEN_AGE) void token.refetch({ cancelRefetch: false });
    },
  };
}
