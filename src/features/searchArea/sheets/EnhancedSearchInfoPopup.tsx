import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.EnhancedSearchInfoPopup]: undefined;
  }
}

/** Explains the enhanced search. */
export function EnhancedSearchInfoPopup({ visible, onDismiss }: OverlayProps) {
  const { bottom } = useSafeAreaInsets();

  return (
    <BottomSheet
      behavior="bottom"
      contentContainerStyle={styles.sheet}
      onDismiss={() => onDismiss()}
      title={t('search.enhancedSearchTitle')}
      visible={visible}
      withCloseButton
    >
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        <Text brandColor="bodyText" style={styles.text}>
          {t('search.searchInfo')}
        </Text>
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 'auto', maxHeight: '95%' },
  text: { padding: 2 * metrics.gridStep, fontSize: 12, lineHeight: 18 },
});
