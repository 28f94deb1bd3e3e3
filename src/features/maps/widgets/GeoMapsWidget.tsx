import { dequal } from 'dequal';
import { useLayoutEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { useOtherChanges } from '@/features/workspace/useOtherChanges';
import type {
  AnyWidgetProps,
  MiniWidgetProps,
  WidgetProps,
} from '@/features/workspace/widgetProps';

import { GeoMapsContainer, type GeoMapsContainerProps } from '../components/GeoMapsContainer';
import { defaultContainerInfo } from '../constants';
import { defaultMapState, updateGeoMapStateById } from '../slice';
import type { MapContainerInfo } from '../types';
import { readMapData } from './mapData';
import { useGeoMapsDataInWorkspace } from './useGeoMapsDataInWorkspace';

/** The route is kept in state, because each new one is restored on the map. */
const toView = (mapData: unknown) => ({
  mapData,
  route: { params: { fromBookmark: true, itemCriterias: readMapData(mapData) } },
});

const { recentSearch: _searches, ...blankMap } = {
  ...defaultMapState,
  mapViewData: undefined,
  // That of each map, so that its first report changes nothing.
  mapVisibleArea: { coordinates: '', geometryType: 'esriGeometryEnvelope' },
};

type WidgetMapProps = Pick<GeoMapsContainerProps, 'route' | 'isMapReady' | 'setIsMapReady'> &
  Omit<MapContainerInfo, 'cacheKey'>;

function WidgetMap({ containerId, containerIndex, from, ...map }: WidgetMapProps) {
  const dispatch = useDispatch();
  // Only the widget's data decides what it shows: the state of a map stays even if its changes were
  // not saved.
  useLayoutEffect(() => {
    dispatch(updateGeoMapStateById({ id: containerId, data: blankMap }));
  }, [dispatch, containerId]);

  const containerInfo = { ...defaultContainerInfo, containerId, containerIndex, from };
  return <GeoMapsContainer {...map} fromWs containerInfo={containerInfo} />;
}

function FullView(props: WidgetProps) {
  const { mapData } = props.widgetTabData;
  const [{ route }, setView] = useState(() => toView(mapData));
  const [isMapReady, setIsMapReady] = useState(false);
  const noteOwn = useOtherChanges(mapData, () => {
    setView(toView(mapData));
    setIsMapReady(false);
  });
  useGeoMapsDataInWorkspace(props, route.params.itemCriterias, isMapReady, noteOwn);

  return (
    <WidgetMap
      containerId={props.activeWidgetId}
      containerIndex={props.activeWidgetIndex}
      from={AppConstants.MAP_STATE_KEY_WS_FULL}
      isMapReady={isMapReady}
      route={route}
      setIsMapReady={setIsMapReady}
    />
  );
}

/** Updates to the state of the full view when it is visible again. */
function Card({ activeWidgetId, widgetTabData: { mapData }, isListFocused }: MiniWidgetProps) {
  const [view, setView] = useState(() => toView(mapData));
  if (isListFocused && !dequal(mapData, view.mapData)) setView(toView(mapData));
  const [isMapReady, setIsMapReady] = useState(false);

  return (
    <WidgetMap
      // With an id of its own, it does not share the state and the commands of the full view.
      containerId={`${activeWidgetId}-card`}
      from={AppConstants.MAP_STATE_KEY_WS_MINI}
      isMapReady={isMapReady}
      route={view.route}
      setIsMapReady={setIsMapReady}
    />
  );
}

/** A map in a workspace, as it was left. */
export const GeoMapsWidget = (props: AnyWidgetProps) =>
  props.isMiniView ? <Card {...props} /> : <FullView {...props} />;
