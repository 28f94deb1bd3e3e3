import { useEffect, useEffectEvent, useRef } from 'react';
import { type GestureResponderEvent, ScrollView, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import type { MapAsset, MapContainerInfo } from '../types';
import { useMapState } from '../useMapState';

type MapSearchListDetailsProps = {
  containerInfo: MapContainerInfo;
  assets: readonly MapAsset[];
  /** Absent for the asset of a pop-up, which is on the map already. */
  layerKey?: string;
  index: number;
  onIndexChange: (index: number) => void;
};

const SWIPE = 40;

/** The assets of one layer, one at a time; the one that is shown is marked on the map. */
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
  const touch = useRef({ pageX: 0, pageY: 0 });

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

  const step = (by: number) => {
    if (assets[index + by]) onIndexChange(index + by);
  };
  const getTravel = ({ nativeEvent }: GestureResponderEvent) =>
    nativeEvent.pageX - touch.current.pageX;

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

  return (
    <View
      onMoveShouldSetResponderCapture={(event) =>
        Math.abs(getTravel(event)) > SWIPE + Math.abs(event.nativeEvent.pageY - touch.current.pageY)
      }
      onResponderRelease={(event) => step(-Math.sign(getTravel(event)))}
      onStartShouldSetResponderCapture={({ nativeEvent: { pageX, pageY } }) => {
        touch.current = { pageX, pageY };
        return false;
      }}
      style={styles.fill}
    >
      {layerKey !== undefined && (
        <View style={styles.pager}>
          {renderArrow('back', -1)}
          <Text brandColor="headText">{`${index + 1} of ${assets.length}`}</Text>
          {renderArrow('next', 1)}
        </View>
      )}
      <ScrollView tabIndex={0}>
        {Object.entries(asset?.attributes ?? {}).map(([alias, value]) => (
          <View key={alias} style={[styles.row, { borderBottomColor: colors.fadeLine }]}>
            <Text brandColor="headText" isBold testId="title">
              {alias}
            </Text>
            <Text testId="sub-title">{String(value)}</Text>
          </View>
        ))}
      </ScrollView>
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
