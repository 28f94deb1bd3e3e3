import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { getViewablePage } from '@/components/pager/getViewablePage';
import type { SnapPagerHandle } from '@/components/pager/pagerTypes';
import { SnapPager } from '@/components/pager/SnapPager';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { formatAttribute } from '../formatAttribute';
import type { MapAsset, MapContainerInfo } from '../types';
import { useMapState } from '../useMapState';

type MapSearchListDetailsProps = {
  containerInfo: MapContainerInfo;
  assets: readonly MapAsset[];
  /** Undefined for the asset of a pop-up, which is already on the map. */
  layerKey?: string;
  index: number;
  onIndexChange: (index: number) => void;
};

/** The assets that are drawn, relative to the current one. */
const DRAWN = [-1, 0, 1, 2];

/** The assets of one layer, one on each page; the current one is marked on the map. */
export function MapSearchListDetails({
  containerInfo,
  assets,
  layerKey,
  index,
  onIndexChange,
}: MapSearchListDetailsProps) {
  const colors = useAppColors();
  const { read, update } = useMapState(containerInfo);
  const asset = assets[index];
  const preferences = useSelector(getPreferences);
  const [isScreenReaderOn] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();
  const pager = useRef<SnapPagerHandle>(null);
  /**
   * The page that an arrow button has chosen. If it is pressed again while the pages move, it
   * counts on from there.
   */
  const aim = useRef<number>(undefined);
  // On a tablet the sheet is narrower than the window.
  const [width, setWidth] = useState(0);
  const canSwipe = assets.length > 1 && width > 0 && !isScreenReaderOn && !isOfflineMode;

  const showOnMap = useEffectEvent(() => {
    if (!asset || layerKey === undefined) return;
    const layerName = getOwn(read().layerNamesDict, layerKey) ?? '';
    const layerData = [{ ...asset, attributes: { ...asset.attributes, layerName } }];
    update({ selectedPopupData: { data: layerData, key: layerKey } });
    Observable.notify(`maps_asset_click_${containerInfo.containerId}`, {
      coordinates: [asset.geometry?.x, asset.geometry?.y],
      layerData,
      assetData: { [layerKey]: [asset] },
      itemData: asset,
    });
  });
  useEffect(() => showOnMap(), [asset]);
  useEffect(() => Observable.notify(FocusTopics.INITIAL_FOCUS_TO_CLOSE_BUTTON_IN_BOTTOM_SHEET), []);

  function dropAim() {
    aim.current = undefined;
  }

  function step(by: number) {
    const next = (aim.current ?? index) + by;
    if (!assets[next]) return;
    aim.current = pager.current ? next : undefined;
    if (pager.current) pager.current.moveTo(next, true);
    else onIndexChange(next);
  }

  function handleMove(position: number) {
    const page = getViewablePage(position);
    if (page === aim.current) dropAim();
    if (assets[page]) onIndexChange(page);
  }

  const renderArrow = (name: 'back' | 'next', by: number) => (
    <Icon
      accessibilityLabel={name}
      color={colors.label}
      disabled={!assets[index + by]}
      hitSlop={metrics.hitSlopSmall}
      name="Tavrin/arrow2"
      onPress={() => step(by)}
      size={22}
      style={[by > 0 && styles.turned, !assets[index + by] && styles.dimmed]}
      testId={`${name}-button`}
    />
  );

  const renderAsset = (place: number) => (
    <ScrollView key={place} tabIndex={0}>
      {Object.entries(assets[place]?.attributes ?? {}).map(([alias, value]) => (
        <View key={alias} style={[styles.row, { borderBottomColor: colors.fadeLine }]}>
          <Text brandColor="headText" isBold testId="title">
            {alias}
          </Text>
          <Text testId="sub-title">{formatAttribute(value, preferences)}</Text>
        </View>
      ))}
    </ScrollView>
  );

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.fill}>
      {layerKey !== undefined && (
        <View style={styles.pager}>
          {renderArrow('back', -1)}
          <Text brandColor="headText">
            {t('common.place', { place: index + 1, count: assets.length })}
          </Text>
          {renderArrow('next', 1)}
        </View>
      )}
      {canSwipe ? (
        // The pager must change its width together with its pages, or it snaps to another one.
        <View onTouchStart={dropAim} style={[styles.fill, { width }]}>
          <SnapPager
            ref={pager}
            bounces
            count={assets.length}
            initialIndex={index}
            inset={0}
            isEnabled
            onMove={handleMove}
            pageLength={width}
            pages={DRAWN.map((by) => index + by)
              .filter((place) => assets[place])
              .map((place) => ({
                index: place,
                key: String(place),
                isActive: place === index,
                content: renderAsset(place),
              }))}
          />
        </View>
      ) : (
        renderAsset(index)
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  pager: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 56,
    marginHorizontal: 3 * metrics.gridStep,
  },
  turned: { transform: [{ rotate: '180deg' }] },
  dimmed: { opacity: 0.6 },
  row: {
    gap: 2,
    marginHorizontal: 3 * metrics.gridStep,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
});
