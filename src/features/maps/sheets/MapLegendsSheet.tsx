import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { RetryLine } from '@/components/feedback/RetryLine';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import type { Overlays } from '@/hub/names';
import type { OverlayInputs } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { getLegendKey } from '../opacities';
import { geoMapUniqueData } from '../selectors';
import type { MapContainerInfo } from '../types';
import { useGeoMapLegends } from '../useGeoMapLegends';
import { useMapValue } from '../useMapState';
import { LayerLegend } from './LayerLegend';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MapLegends]: { containerInfo: MapContainerInfo };
  }
}

/** The legends of the layers that a map shows, by map service. */
export function MapLegendsSheet({
  containerInfo,
  ...sheet
}: OverlayInputs<typeof Overlays.MapLegends>) {
  const { legendData, legendsMapDict } = useSelector(geoMapUniqueData);
  const layerKeys = useMapValue(containerInfo, 'selectedMapLayers');
  const { isLoading, lacksLegends, retry } = useGeoMapLegends();
  const found = layerKeys.map((key) => getOwn(legendData, getLegendKey(key, legendsMapDict)));
  const hasGap = lacksLegends && found.includes(undefined);
  const entries = [...new Set(found)].flatMap((entry) => (entry?.legend.length ? entry : []));
  const services = [...new Set(entries.map(({ mapserviceName }) => mapserviceName))];

  function renderBody() {
    if (layerKeys.length === 0) return <Empty message={t('maps.warningNoSelectionLegend')} />;
    if (isLoading) return <Loader style={styles.fill} />;
    if (entries.length === 0 && hasGap) return <FailedLoad onRetry={retry} testId="legends" />;
    if (entries.length === 0) return <Empty message={t('maps.noLegendData')} />;
    return (
      <ScrollView contentContainerStyle={styles.list}>
        {hasGap && <RetryLine message={t('common.error.communicationMessage')} onRetry={retry} />}
        {services.map((service) => (
          <View key={service}>
            <Text brandColor="headText" isBold isHeaderView style={styles.service}>
              {service}
            </Text>
            {entries
              .filter(({ mapserviceName }) => mapserviceName === service)
              .map((entry) => (
                <LayerLegend containerInfo={containerInfo} entry={entry} key={entry.layerId} />
              ))}
          </View>
        ))}
      </ScrollView>
    );
  }

  return (
    <BottomSheet
      {...sheet}
      accessibilityFocusId="legends"
      isGapScreen
      title={t('maps.legend')}
      withCloseButton
    >
      {renderBody()}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 3 * metrics.gridStep },
  service: { marginTop: 2 * metrics.gridStep, fontSize: 16 },
});
