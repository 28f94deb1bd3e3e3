import { StyleSheet } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { countAssets } from '../searchResults';
import type { MapContainerInfo } from '../types';
import { useMapValue } from '../useMapState';

type MapViewProps = {
  /** The view that the button opens. */
  viewType: 'map' | 'results';
  onPress: () => void;
  containerInfo: MapContainerInfo;
};

/** The floating button that switches between the results of a search and the map. */
export function MapView({ viewType, onPress, containerInfo }: MapViewProps) {
  const colors = useAppColors();
  const total = countAssets(useMapValue(containerInfo, 'searchResultData'));
  if (total === 0) return null;

  const isMap = viewType === 'map';
  const name = t(isMap ? 'maps.mapView' : 'maps.mapViewResults');
  return (
    <PressArea
      {...testIdProps(isMap ? 'Map View-button' : 'Map View Results-button', {
        accessibilityLabel: `${name.toLowerCase()} button`,
      })}
      accessibilityRole="button"
      onPress={onPress}
      style={[
        styles.pill,
        {
          bottom: (isMap ? 3 : 6) * metrics.gridStep,
          backgroundColor: colors.snackFill2,
          boxShadow: `0 4px 8px ${colors.shadow1}`,
        },
      ]}
    >
      <Text accessible={false} brandColor="headText" isBold>
        {isMap ? name : t('maps.resultCount', { count: total })}
      </Text>
      <Icon
        color={colors.headText}
        name={isMap ? 'Tavrin/map-location-dot' : 'Tavrin/map-location-list'}
        size={16}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    height: 44,
    paddingHorizontal: 20,
    borderRadius: 25,
  },
});
