import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { NetworkScaledImage } from '@/components/pictures/NetworkScaledImage';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { Observable } from '@/hub/Observable';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { getKeyOfLegend, getLegendKey, getOpacity, withOpacity } from '../opacities';
import { setLegendOpacity } from '../slice';
import type { LegendEntry, LegendItem, MapContainerInfo } from '../types';
import { useMapState, useMapValue } from '../useMapState';
import { OpacitySlider } from './OpacitySlider';

const renderPicture = ({ imageData }: LegendItem) => (
  <NetworkScaledImage uri={`data:image/png;base64,${imageData}`} />
);

/** The legend of one layer; opened, it shows the slider that fades the layer. */
export function LayerLegend({
  entry,
  containerInfo,
}: {
  entry: LegendEntry;
  containerInfo: MapContainerInfo;
}) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { target, read } = useMapState(containerInfo);
  const opacities = useMapValue(containerInfo, 'selectedLegendOpacity');
  const [isExpanded, setIsExpanded] = useState(false);
  const legendKey = getKeyOfLegend(entry);
  const only = entry.legend.length === 1 ? entry.legend[0] : undefined;

  function fade(percent: number) {
    const { selectedMapLayers, legendsMapDict, layersUrlObj: layerUrlDict } = read();
    for (const layerKey of selectedMapLayers) {
      if (getLegendKey(layerKey, legendsMapDict) !== legendKey) continue;
      Observable.notify(`updateImageLayerOpacity_${containerInfo.containerId}`, {
        layerUrlDict,
        layerKey,
        layerOpacity: percent / 100,
      });
    }
  }

  return (
    <View>
      <PressArea
        accessibilityHint={
          isIOS ? `double tap to ${isExpanded ? 'collapsed' : 'expanded'}` : undefined
        }
        accessibilityLabel={entry.layerName}
        accessibilityRole="button"
        accessibilityState={{ expanded: isExpanded }}
        onPress={() => setIsExpanded(!isExpanded)}
        style={[styles.row, styles.toggle]}
      >
        {only && renderPicture(only)}
        <Text accessible={false} isBold={!only} numberOfLines={2} style={styles.name}>
          {entry.layerName}
        </Text>
        <Icon
          color={colors.label}
          name={isExpanded ? 'Entypo/chevron-thin-down' : 'Entypo/chevron-thin-up'}
          size={16}
        />
      </PressArea>
      {isExpanded && (
        <OpacitySlider
          initialOpacity={getOpacity(legendKey, opacities)}
          layerName={entry.layerName}
          onChange={fade}
          onRelease={(percent) =>
            dispatch(setLegendOpacity({ ...target, data: withOpacity(opacities, entry, percent) }))
          }
        />
      )}
      {!only &&
        entry.legend.map((item, index) => (
          <View key={index} style={styles.row}>
            {renderPicture(item)}
            <Text numberOfLines={1} style={styles.name}>
              {item.label}
            </Text>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep, minHeight: 30 },
  toggle: { minHeight: 44 },
  name: { flex: 1 },
});
