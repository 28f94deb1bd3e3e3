import { useDispatch, useSelector, useStore } from 'react-redux';

import { geoMapUniqueData, getMapsStateById } from './selectors';
import { type GeoMapsRoot, getMapId, updateGeoMapStateById } from './slice';
import type { MapContainerInfo, MapState } from './types';

/** Selects one member, because the state as a whole changes whenever the map moves. */
export const useMapValue = <Name extends keyof MapState>(
  { containerId }: MapContainerInfo,
  name: Name,
) => useSelector((state: GeoMapsRoot) => getMapsStateById(state, containerId)[name]);

/** Reads and changes the state of one map at the time of the call. */
export function useMapState(containerInfo: MapContainerInfo) {
  const dispatch = useDispatch();
  const store = useStore<GeoMapsRoot>();
  const target = { id: getMapId(containerInfo.containerId), containerInfo };
  return {
    /** Adds this map as the target of an action. */
    target,
    read: () => ({
      ...geoMapUniqueData(store.getState()),
      ...getMapsStateById(store.getState(), target.id),
    }),
    update: (data: Partial<MapState>) => void dispatch(updateGeoMapStateById({ ...target, data })),
  };
}
