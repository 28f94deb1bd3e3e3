import { Image, ScrollView, StyleSheet } from 'react-native';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import { createCloseFirst } from '@/components/menus/menuRows';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { configService } from '@/config/configService';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { isIOS, platformName } from '@/platform/device/device';
import { sendEvent } from '@/services/usage/eventParts';
import { metrics } from '@/theme/metrics';

import { BASE_MAPS_TILES, getPreviewUrl } from '../baseMaps';
import type { MapContainerInfo } from '../types';
import { useMapState, useMapValue } from '../useMapState';
import { MapToolButton } from './MapToolButton';
import { MapToolTitle } from './MapToolTitle';

/** Public tile servers require a referring address; a browser sends it by itself. */
const headers =
  platformName === 'web'
    ? undefined
    : { 'User-Agent': `TavrinMobile/${isIOS ? 'ios' : 'android'}` };

type BaseMapProps = { containerInfo: MapContainerInfo; onDismiss?: () => void };

/** The choice of the map under the layers. It stays open, so that several can be tried. */
export function BaseMap({ containerInfo, onDismiss }: BaseMapProps) {
  const { containerId } = containerInfo;
  const colors = useAppColors();
  const size = useTabletContext().isTablet ? 150 : 100;
  const { update } = useMapState(containerInfo);
  const chosen = useMapValue(containerInfo, 'selectedBaseMap');
  const closeFirst = createCloseFirst(onDismiss);

  function choose(selectedBaseMap: string, label: string) {
    update({ selectedBaseMap });
    Observable.notify(`change_base_map_${containerId}`, { selectedBaseMap });
    void sendEvent('map_tile', () => ({ event: 'map_tile', map_tile_name: label }));
  }

  return (
    <ContextMenuScreenCompView
      contentRender={() => <MapToolTitle translate="contextMenuOptions.geoMaps.baseMap" />}
      renderLeft={() => (
        <MapToolButton
          label="Back"
          onPress={closeFirst(() => Observable.notify(`open_map_context_menu_${containerId}`))}
        />
      )}
      renderRight={() => <MapToolButton label="Close" onPress={closeFirst()} />}
    >
      <ScrollView contentContainerStyle={[styles.grid, { maxWidth: 4 * (size + GAP) + GAP }]}>
        {BASE_MAPS_TILES.map((entry, index) => (
          <PressArea
            accessibilityLabel={entry.label}
            accessibilityRole="button"
            accessibilityState={{ selected: entry.key === chosen }}
            accessibilityValue={{
              text: t('common.placeOutOf', { place: index + 1, count: BASE_MAPS_TILES.length }),
            }}
            key={entry.key}
            onPress={() => choose(entry.key, entry.label)}
            style={{ width: size }}
          >
            <Image
              source={{ uri: getPreviewUrl(entry, configService.getEnv()), headers }}
              style={[
                styles.preview,
                {
                  width: size,
                  height: size,
                  borderColor: entry.key === chosen ? colors.mute : colors.fadeLine,
                },
              ]}
            />
            <Text accessible={false} style={styles.label}>
              {entry.label}
            </Text>
          </PressArea>
        ))}
      </ScrollView>
    </ContextMenuScreenCompView>
  );
}

const GAP = 1.5 * metrics.gridStep;

const styles = StyleSheet.create({
  grid: {
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: GAP,
    padding: GAP,
    paddingBottom: 5 * metrics.gridStep,
  },
  preview: { borderWidth: 3, borderRadius: 10 },
  label: { marginTop: 4, fontSize: 12, textAlign: 'center' },
});
