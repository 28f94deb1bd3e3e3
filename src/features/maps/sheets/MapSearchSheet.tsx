import { useLayoutEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayInputs } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { MapSearchType } from '../constants';
import { noResults } from '../searchResults';
import type { MapAsset, MapContainerInfo, SearchResultNode } from '../types';
import { useMapState } from '../useMapState';
import { MapResults } from './MapResults';
import { MapSearch } from './MapSearch';
import { MapSearchListDetails } from './MapSearchListDetails';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MapSearchSheet]: {
      containerInfo: MapContainerInfo;
      userAction?: MapSearchType;
      /** Searches without a text as soon as it opens. */
      autoSearch?: boolean;
      searchTextFromSavedItems?: string;
      /** Opened from the button on the map: the earlier results stay. */
      fromMapView?: boolean;
      /** Opened from a pop-up: only the details of its asset. */
      pinData?: MapAsset[];
    };
  }
}

/** The search of a map, its results level by level, and their details. */
export function MapSearchSheet({
  containerInfo,
  userAction,
  autoSearch = false,
  searchTextFromSavedItems = '',
  fromMapView = false,
  pinData,
  onDismiss,
  ...sheet
}: OverlayInputs<typeof Overlays.MapSearchSheet>) {
  const { isTablet } = useTabletContext();
  const { read, update } = useMapState(containerInfo);
  const [path, setPath] = useState<SearchResultNode[]>([]);
  const [index, setIndex] = useState(0);
  const node = path.at(-1);
  const assets = pinData ?? node?.assets;
  // When results are opened again, the search continues in the same area.
  const [lastKind] = useState(() =>
    read().lastUserAction === 'polygon' ? MapSearchType.polygon : MapSearchType.search,
  );

  const clear = () => {
    if (!pinData) update(noResults);
  };
  const open = useEffectEvent(() => {
    if (!fromMapView) clear();
  });
  useLayoutEffect(() => open(), []);

  function close() {
    onDismiss();
    clear();
  }

  function goBack(closeAll?: boolean) {
    if (closeAll) onDismiss();
    else if (node) setPath(path.slice(0, -1));
    else close();
  }

  function enter(next: SearchResultNode) {
    setIndex(0);
    setPath([...path, next]);
  }

  function showMap(searchText: string) {
    update({ mapViewData: { searchText } });
    NavigationService.getOverlayManager()?.hide();
  }

  const [text, setText] = useState(
    () => (fromMapView ? read().mapViewData?.searchText : undefined) ?? searchTextFromSavedItems,
  );
  const renderResults = (nodes: SearchResultNode[]) => (
    <MapResults
      containerInfo={containerInfo}
      nodes={nodes}
      onEnter={enter}
      onMapPress={() => showMap(text)}
    />
  );

  return (
    <BottomSheet
      {...sheet}
      accessibilityFocusId="map-layer-search"
      closeAll={isTablet}
      isGapScreen
      onDismiss={goBack}
      onSlidOut={close}
      title={assets?.[index]?.name ?? node?.name ?? t('maps.search.title')}
      withCloseButton
    >
      <SafeAreaView edges={EDGES} style={styles.fill}>
        {!pinData && (
          <View style={node ? styles.hidden : styles.fill}>
            <MapSearch
              containerInfo={containerInfo}
              onChangeText={setText}
              renderResults={node ? () => null : renderResults}
              startsAtOnce={autoSearch || searchTextFromSavedItems !== ''}
              text={text}
              userAction={userAction ?? lastKind}
            />
          </View>
        )}
        {assets ? (
          <MapSearchListDetails
            assets={assets}
            containerInfo={containerInfo}
            index={index}
            layerKey={node?.key}
            onIndexChange={setIndex}
          />
        ) : (
          node && renderResults(node.children)
        )}
      </SafeAreaView>
    </BottomSheet>
  );
}

const EDGES = ['bottom'] as const;
const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });
