import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { listServices } from './layerTree';
import { getKeyOfLegend } from './opacities';
import { geoMapUniqueData } from './selectors';
import { geoMapsApi } from './service';
import { updateUniqueGeoMapState } from './slice';

/**
 * If a service does not answer, its legends are missing. It only counts as a failure if all are.
 */
async function loadLegends(services: ReturnType<typeof listServices>, token: string) {
  const answers = await Promise.all(
    services.map(async ({ name, url }) => {
      const layers = await geoMapsApi.fetchLegendsbyUrl(url, token).catch(() => []);
      return layers.map(({ layerId, layerName, legend }) => ({
        layerId,
        layerName,
        legend,
        mapserviceName: name,
      }));
    }),
  );
  const entries = answers.flat();
  if (entries.length === 0) throw new Error('empty');
  return Object.fromEntries(entries.map((entry) => [getKeyOfLegend(entry), entry]));
}

/** Loads the legends of all map services, unless there are some already. */
export function useGeoMapLegends() {
  const dispatch = useDispatch();
  const { mapLayerDataFromAPI, emsTokenData, legendData } = useSelector(geoMapUniqueData);
  const services = listServices(mapLayerDataFromAPI);
  const hasLegends = Object.keys(legendData).length > 0;
  const { data, isLoading, isError } = useQuery({
    queryKey: ['mapLegends', mapLayerDataFromAPI, emsTokenData],
    queryFn: () => loadLegends(services, emsTokenData),
    enabled: !hasLegends && services.length > 0 && emsTokenData !== '',
    gcTime: 0,
    retry: false,
  });

  useEffect(() => {
    if (data && !hasLegends) dispatch(updateUniqueGeoMapState({ data: { legendData: data } }));
  }, [dispatch, data, hasLegends]);

  return { hasLegends, isLoading, isLegendError: isError };
}
