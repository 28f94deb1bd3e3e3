import { ScrollView, StyleSheet } from 'react-native';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.EnhancedSearchInfoPopup]: undefined;
  }
}

/** Tells what the enhanced search does. */
export function EnhancedSearchInfoPopup({ visible, onDismiss }: OverlayProps) {
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
  const phoneHeight = isPortrait ? 230 : 140;

  return (
    <BottomSheet
      behavior="bottom"
      contentContainerStyle={styles.sheet}
      onDismiss={() => onDismiss()}
      title={t('search.enhancedSearchTitle')}
      visible={visible}
      withCloseButton
    >
      <ScrollView style={{ height: isTablet ? 130 : phoneHeight }}>
        <Text brandColor="bodyText" style={styles.text}>
          {t('search.searchInfo')}
        </Text>
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 'auto' },
  text: { padding: 2 * metrics.gridStep, fontSize: 12, lineHeight: 18 },
});
