import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { fetchViewFail } from '@/components/feedback/fetchViewFail';
import { LoadingCover } from '@/components/feedback/LoadingCover';
import { SIDE_SHEET_WIDTH } from '@/components/sheets/bottomSheetStyles';
import { AppConstants } from '@/constants/appConstants';
import {
  fetchBookmarkedGeoMaps,
  type MapBookmarkCriterion,
  setActiveGeoMapName,
} from '@/features/bookmarks/maps/slice';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useTopic } from '@/hooks/useTopic';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';

import { defaultContainerInfo, MAP_BOOKMARK_CRITERIA_TYPES as Keys } from '../constants';
import { getCheckedValues, getSavedOpacities, legendOpacityFromSavedItems } from '../criteria';
import type { MapPageEvent } from '../mapPageTypes';
import { geoMapUniqueData } from '../selectors';
import { setLegendOpacity } from '../slice';
import type { MapContainerInfo, MapVisibleArea } from '../types';
import { useGeoMapLegends } from '../useGeoMapLegends';
import { useGeoMaps } from '../useGeoMaps';
import { useMapSheets } from '../useMapSheets';
import { useMapState, useMapValue } from '../useMapState';
import { getSavedMapState } from './getSavedMapState';
import { MapView } from './MapView';
import { type MapPage, MapWebView } from './MapWebView';
import { MenuWrapper } from './MenuWrapper';
import { useGeoMapsLayers } from './useGeoMapsLayers';
import { useMapTools } from './useMapTools';

export type SavedViewParams = {
  fromBookmark?: boolean;
  activeGeoMapName?: string;
  itemCriterias?: MapBookmarkCriterion[];
};

export type GeoMapsContainerProps = {
  containerInfo?: MapContainerInfo;
  /** A saved view is restored once for each new params object. */
  route?: { params?: SavedViewParams };
  /** The map is a widget of a workspace. */
  fromWs?: boolean;
  /** False while its owner waits for it: a spinner stands in place of the buttons. */
  isMapReady?: boolean;
  /** Called once the map can be used and its saved view, if any, is wholly restored. */
  setIsMapReady?: (isReady: true) => void;
};

/** One map with its buttons. */
export function GeoMapsContainer({
  containerInfo = defaultContainerInfo,
  route,
  fromWs = false,
  isMapReady = true,
  setIsMapReady,
}: GeoMapsContainerProps) {
  const { containerId, from } = containerInfo;
  const isMiniView = from === AppConstants.MAP_STATE_KEY_WS_MINI;
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const { bottom: paddingBottom } = useSafeAreaInsets();
  const dispatch = useDispatch();
  const page: MapPage = useRef(null);
  const [isPageReady, setIsPageReady] = useState(false);
  const [hasTiles, setHasTiles] = useState(false);
  const [lacksLayer, setLacksLayer] = useState(false);
  const [hasPageFailed, setHasPageFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [hasDrawnPolygon, setHasDrawnPolygon] = useState(false);
  const [isDrawEndEnable, setIsDrawEndEnable] = useState(false);
  const [searchText, setSearchText] = useState('');

  const { target, read, update } = useMapState(containerInfo);
  const { emsTokenData } = useSelector(geoMapUniqueData);
  const mapViewData = useMapValue(containerInfo, 'mapViewData');
  const isMeasureActive = useMapValue(containerInfo, 'isMeasureActive');
  const isDrawPolygonActive = useMapValue(containerInfo, 'isDrawPolygonActive');
  const { isMapLayersLoading, isMapLayersError, error, isListed, hasServices, retry, renewToken } =
    useGeoMaps(containerInfo);
  const legends = useGeoMapLegends();
  const { chooseLayers, showLayers } = useGeoMapsLayers(page, containerInfo);
  const tools = useMapTools(page, containerInfo, fromWs);
  const sheets = useMapSheets(containerInfo, hasDrawnPolygon);

  useEffect(() => {
    if (!fromWs) dispatch(fetchBookmarkedGeoMaps());
  }, [dispatch, fromWs]);

  // Without a word, the map would look as if the layer had nothing on it.
  const isFocused = useIsFocused();
  const { isOfflineMode } = useOfflineModeInfo();
  const mustTell = lacksLayer && isFocused && !isMiniView && !isOfflineMode;
  useEffect(() => {
    if (mustTell) dispatch(fetchViewFail(undefined));
  }, [dispatch, mustTell]);

  useTopic(`GeoMaps_Drawing_${containerId}`, tools.handleDrawingIconPress);
  useTopic(`GeoMaps_Measure_${containerId}`, tools.handleMeasurePress);
  useTopic(`update_search_text_${containerId}`, setSearchText);
  useTopic(`maps_asset_click_${containerId}`, (asset) =>
    page.current?.call('handleMapVectorOverlay', {
      ...asset,
      coveredWidth: isTablet && !isMiniView ? SIDE_SHEET_WIDTH : 0,
    }),
  );
  useTopic(`change_base_map_${containerId}`, (change) =>
    page.current?.call('changeBaseMap', change),
  );
  useTopic(`updateImageLayerOpacity_${containerId}`, (change) =>
    page.current?.call('updateImageLayerOpacity', change),
  );

  function showState() {
    const {
      selectedBaseMap,
      mapSelectedAreaDetails: { geometry },
      mapVisibleArea,
      selectedMapLayers,
    } = read();
    const rings = typeof geometry === 'object' ? geometry.rings : undefined;
    if (fromWs || selectedMapLayers.length > 0)
      page.current?.call('setupMapFromSavedItemScreen', mapVisibleArea.mapCurrentView);
    page.current?.call('changeBaseMap', { selectedBaseMap });
    page.current?.call('clearMeasurementTool');
    page.current?.call('clearSelectedShape');
    if (rings) page.current?.call('drawPolygon', rings);
    update({ isMeasureActive: false, isDrawPolygonActive: rings !== undefined });
    showLayers();
  }

  const restoreSavedMapView = useEffectEvent(
    ({ fromBookmark, itemCriterias, activeGeoMapName }: SavedViewParams) => {
      const layers = itemCriterias && getCheckedValues(itemCriterias, Keys.layers);
      if (!fromBookmark || !itemCriterias || !layers) return;
      const saved = getSavedMapState(itemCriterias);
      chooseLayers(layers);
      update(saved);
      dispatch(
        setLegendOpacity({
          ...target,
          data: legendOpacityFromSavedItems(getSavedOpacities(itemCriterias), read()),
        }),
      );
      if (activeGeoMapName) dispatch(setActiveGeoMapName(activeGeoMapName));
      Observable.notify(`update_search_text_${containerId}`, saved.searchText ?? '');
      showState();
      if (!isMiniView) void tools.searchPolygon();
    },
  );

  // A new page begins with an area of its own, and reports it.
  const [left] = useState(read);
  const showAsLeft = useEffectEvent(() => {
    if (fromWs || left.selectedMapLayers.length === 0) return;
    update({ mapVisibleArea: left.mapVisibleArea });
    // The header compares it with the saved maps, too.
    Observable.notify(`update_search_text_${containerId}`, left.searchText);
    // The user may have turned a tool on while the page was loading.
    const { isMeasureActive, isDrawPolygonActive } = read();
    showState();
    update({ isMeasureActive, isDrawPolygonActive });
    tools.resumeTool();
  });

  // Legends are restored from storage, the token is not. Missing legends block nothing.
  const areLegendsSettled = legends.isSettled || !hasServices;
  const isReady = isPageReady && isListed && emsTokenData !== '' && areLegendsSettled;
  const params = route?.params;
  const restored = useRef<SavedViewParams>(undefined);
  useEffect(() => {
    if (!isReady) return;
    if (params?.fromBookmark && restored.current !== params) restoreSavedMapView(params);
    else if (!restored.current) showAsLeft();
    restored.current = params ?? {};
    setIsMapReady?.(true);
  }, [isReady, params, setIsMapReady]);

  /**
   * A window of another shape shows more than the saved area. A widget keeps the saved area, or
   * none, until the user moves the map.
   */
  function storeVisibleArea(area: MapVisibleArea, isUnmoved: boolean) {
    const { mapCurrentView } = fromWs && isUnmoved ? read().mapVisibleArea : area;
    update({ mapVisibleArea: { ...area, mapCurrentView } });
  }

  function handleEvent(event: MapPageEvent) {
    if (event.type === 'mapInitEvent') {
      // After the system has ended the page, it is loaded again without its state.
      if (isPageReady) showState();
      else if (!isMiniView) tools.resumeTool();
      setIsDrawEndEnable(false);
      setLacksLayer(false);
      setIsPageReady(true);
    } else if (event.type === 'baseMapShown') setHasTiles(true);
    else if (event.type === 'hasDrawnShape') {
      Observable.notify(`update_shape_drawn_${containerId}`, event.data);
      setHasDrawnPolygon(event.data);
    } else if (event.type === 'enableFinishDrawingButton') setIsDrawEndEnable(event.data);
    else if (event.type === 'updateMapvisibleArea') storeVisibleArea(event.data, event.isUnmoved);
    else if (event.type === 'layerLoadFailed') renewToken();
    else if (event.type === 'lacksLayer') setLacksLayer(event.data);
    else tools.handleToolEvent(event);
  }

  function handleSearchPress() {
    if (read().selectedMapLayers.length === 0) sheets.openLayers('search');
    else sheets.openSearch(searchText);
  }

  const showResults = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.MapSearchSheet,
      params: { fromMapView: true, containerInfo },
    });

  // Without a line both fail, and its return is told once.
  const startAgain = () => {
    setHasPageFailed(false);
    if (isMapLayersError) retry();
  };
  if (isMapLayersError) {
    return <Error showNetworkError error={error} onRetry={startAgain} testId="map-error" />;
  }
  if (hasPageFailed) return <FailedLoad onRetry={startAgain} testId="map-error" />;

  return (
    <View style={[styles.map, { paddingBottom }]}>
      <MapWebView
        key={attempt}
        onError={() => setHasPageFailed(true)}
        onEvent={handleEvent}
        page={page}
      />
      <LoadingCover
        color={colors.accent}
        isLoading={!hasTiles || !isMapReady}
        isRequesting={
          isMapLayersLoading || tools.isSearchloading || (legends.isLoading && !isMapReady)
        }
        onRetry={() => setAttempt(attempt + 1)}
        size="large"
      />
      {mapViewData && (
        <MapView containerInfo={containerInfo} onPress={showResults} viewType="results" />
      )}
      {!isMiniView && isMapReady && !isMapLayersLoading && (
        <MenuWrapper
          handleDrawEndPress={() => page.current?.call('finishMeasurementTool')}
          handleDrawingIconPress={tools.handleDrawingIconPress}
          handleLegendPress={sheets.openLegends}
          handleMeasurePress={tools.handleMeasurePress}
          handleOpenLayers={() => sheets.openLayers()}
          handleSearchPress={handleSearchPress}
          isDrawEndEnable={isDrawEndEnable}
          isDrawPolygonActive={isDrawPolygonActive}
          isMeasureActive={isMeasureActive}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ map: { flex: 1, justifyContent: 'flex-end' } });
