import { CommonActions, useNavigation, useRoute } from '@react-navigation/native';

import { showContextMenu } from '@/components/menus/showContextMenu';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
import { runOnNextFrame } from '@/platform/device/appLife';
import { t } from '@/i18n/t';
import { trackMapAssetToolAnalytics } from '@/services/usage/mapEvents';

import { MapSearchType, SHAPE_DROPDOWN_OPTIONS } from '../constants';
import { getShapeArea } from '../criteria';
import type { MapPageEvent } from '../mapPageTypes';
import { MapMeasureContextMenuOptions } from '../menus/MapMeasureContextMenuOptions';
import { MapPolygonContextMenuOptions } from '../menus/MapPolygonContextMenuOptions';
import { countAssets, noResults } from '../searchResults';
import type { MapContainerInfo } from '../types';
import { useGeoMapsSearch } from '../useGeoMapsSearch';
import { useMapState } from '../useMapState';
import type { MapPage } from './MapWebView';

const adjustHeight = '30%';

/** Measuring, drawing, and the reaction to a tap on the map. */
export function useMapTools(page: MapPage, containerInfo: MapContainerInfo, fromWs: boolean) {
  const navigation = useNavigation();
  const route = useRoute();
  const { read, update } = useMapState(containerInfo);
  const { fetchSearch, cancel, isSearchloading } = useGeoMapsSearch(containerInfo);

  const startPolygon = () =>
    page.current?.call('drawShapeChangeHandler', SHAPE_DROPDOWN_OPTIONS.Polygon);
  const hasPolygon = () => getShapeArea(read().mapSelectedAreaDetails).coordinates !== '';
  const searchPolygon = () => fetchSearch({ searchValue: '', userAction: MapSearchType.polygon });

  function clearPolygon() {
    cancel();
    page.current?.call('clearSelectedShape');
  }

  function stopMeasuring() {
    update({ isMeasureActive: false });
    page.current?.call('clearMeasurementTool');
  }

  /** Turns on in a new page what the user has turned on while it was loading. */
  function resumeTool() {
    const { isMeasureActive, isDrawPolygonActive } = read();
    if (isMeasureActive) page.current?.call('addRemoveMeasurementTool');
    else if (isDrawPolygonActive && !hasPolygon()) startPolygon();
  }

  async function showPolygonResults() {
    const place = getPlace();
    update({ lastUserAction: 'polygon' });
    const found = await searchPolygon();
    if (!found) return;
    const showMenu = () =>
      showContextMenu(MapPolygonContextMenuOptions, {
        adjustHeight,
        containerInfo,
        resultCount: countAssets(found.results),
        lacksResults: found.lacksResults,
        hasMoreResults: found.hasMoreResults,
        onResetPress() {
          clearPolygon();
          stopMeasuring();
          update({ isDrawPolygonActive: true });
          startPolygon();
        },
      });
    openFrom(place, t('contextMenuOptions.geoMaps.polygonTool'), () => {
      if (navigation.isFocused()) {
        showMenu();
        return;
      }
      navigation.dispatch(CommonActions.navigate(route));
      // A sheet would be closed together with those of the screen that is left.
      runOnNextFrame(showMenu);
    });
  }

  function handleDrawingIconPress() {
    const { selectedLayers, isDrawPolygonActive } = read();
    if (selectedLayers.length === 0 && !isDrawPolygonActive) {
      NavigationService.getNotificationManager()?.show({
        message: t('maps.warningNoSelectionDrawing'),
      });
      return;
    }
    stopMeasuring();
    update({ isDrawPolygonActive: !isDrawPolygonActive });
    if (isDrawPolygonActive) clearPolygon();
    else startPolygon();
  }

  function handleMeasurePress() {
    const { isMeasureActive, isDrawPolygonActive } = read();
    void trackMapAssetToolAnalytics('Distance Measuring Tool', fromWs);
    if (!isMeasureActive) {
      update({ isMeasureActive: true });
      page.current?.call('addRemoveMeasurementTool');
      return;
    }
    stopMeasuring();
    if (!isDrawPolygonActive) return;
    update({ isDrawPolygonActive: false });
    clearPolygon();
  }

  function handleToolEvent(event: MapPageEvent) {
    const overlays = NavigationService.getOverlayManager();
    switch (event.type) {
      case 'mapShapeData':
        // A page that starts reports that it has no shape yet.
        if (hasPolygon() || getShapeArea(event.data).coordinates) update(noResults);
        update({ mapSelectedAreaDetails: event.data });
        if (hasPolygon()) void showPolygonResults();
        break;
      case 'hasDrawnMeasurement':
        showContextMenu(MapMeasureContextMenuOptions, {
          ...event.data,
          adjustHeight,
          onResetPress: () => page.current?.call('addRemoveMeasurementTool'),
          onUnitChangePress: (unit) => page.current?.call('setMeasurementUnit', unit),
        });
        break;
      case 'updatedMeasurementValue':
        overlays?.updateParams(Overlays.ContextMenuScreenCompSheet, event.data);
        break;
      case 'updateMapClickArea':
        if (read().isDrawPolygonActive && hasPolygon()) {
          void showPolygonResults();
          break;
        }
        update({ mapClickArea: event.data, lastUserAction: 'click' });
        overlays?.show({
          id: Overlays.MapSearchSheet,
          params: { userAction: MapSearchType.mapClick, autoSearch: true, containerInfo },
        });
        break;
      case 'showPopupDetails': {
        const { data: pinData } = read().selectedPopupData;
        if (pinData)
          overlays?.show({ id: Overlays.MapSearchSheet, params: { pinData, containerInfo } });
        break;
      }
    }
  }

  return {
    handleDrawingIconPress,
    handleMeasurePress,
    handleToolEvent,
    resumeTool,
    searchPolygon,
    isSearchloading,
  };
}
