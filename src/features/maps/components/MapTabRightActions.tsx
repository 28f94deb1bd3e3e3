import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { mapsTabContextMenuItems } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import {
  addToBookmarkGeoMap,
  getSavedGeoMapItems,
  removeBookmarkGeoMap,
} from '@/features/bookmarks/maps/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { useTopic } from '@/hooks/useTopic';
import { BOOKMARKS_TABS } from '@/hub/names';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';
import { trackMapBookmark } from '@/services/usage/mapEvents';
import { metrics } from '@/theme/metrics';

import { defaultContainerInfo } from '../constants';
import {
  formatSelectedLayersValues,
  generateBookmarkCriterias,
  getSelectedMapLayersWithOpacity,
  isShownView,
} from '../criteria';
import { MapTabContextMenuOptions } from '../menus/MapTabContextMenuOptions';
import type { MapContainerInfo } from '../types';
import { useMapState } from '../useMapState';

/** The button in a map's header: its actions, and saving or removing the view. */
export function MapTabRightActions(props: Partial<MapContainerInfo>) {
  const containerInfo = { ...defaultContainerInfo, ...props };
  const { containerId } = containerInfo;
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { read } = useMapState(containerInfo);
  const savedViews = useSelector(getSavedGeoMapItems);
  const [hasDrawnShape, setHasDrawnShape] = useState(false);
  const [searchText, setSearchText] = useState('');

  function openMenu() {
    const map = read();
    const opacityValues = getSelectedMapLayersWithOpacity(
      map.selectedMapLayers,
      map.selectedLegendOpacity,
      map.legendsMapDict,
    );
    const saved = savedViews.find(({ criterias }) =>
      isShownView(criterias, { ...map, searchText, opacityValues }),
    );

    function onAddRemoveBookmark() {
      if (saved) {
        void trackDeleteBookmark(BOOKMARKS_TABS.MAPVIEW);
        dispatch(removeBookmarkGeoMap(saved));
        return;
      }
      void trackMapBookmark(BOOKMARKS_TABS.MAPVIEW, map.selectedLayers);
      const criterias = generateBookmarkCriterias(
        formatSelectedLayersValues(map.selectedLayersToBookmark, map.resetLayers),
        searchText,
        map.selectedBaseMap,
        opacityValues,
        map.layerNamesDict,
        map.mapClickArea,
        map.mapVisibleArea,
        map.mapSelectedAreaDetails,
        map.lastUserAction,
      );
      dispatch(addToBookmarkGeoMap({ criterias, searchText }));
    }

    showContextMenu(MapTabContextMenuOptions, {
      actionItems: mapsTabContextMenuItems,
      onAddRemoveBookmark,
      hasDrawnShape,
      isBookmarked: saved !== undefined,
      containerInfo,
    });
  }

  useTopic(`update_shape_drawn_${containerId}`, setHasDrawnShape);
  useTopic(`update_search_text_${containerId}`, setSearchText);
  useTopic(`open_map_context_menu_${containerId}`, openMenu);

  return (
    <Icon
      accessibilityLabel="actions"
      color={colors.link}
      containerStyle={styles.button}
      hitSlop={metrics.hitSlopExtraSmall}
      name="Tavrin/context_fill_icon"
      onPress={openMenu}
      size={20}
      testId="ac-context-menu-button"
    />
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: 2 * metrics.gridStep } });
