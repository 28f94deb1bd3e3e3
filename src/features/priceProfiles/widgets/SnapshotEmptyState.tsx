import { Pressable, StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

/** A snapshot that has no symbol yet. */
export function SnapshotEmptyState({ searchSymbol }: { searchSymbol: () => void }) {
  const colors = useAppColors();
  const [, isReachable] = useAccessibility();

  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.block}
    >
      <Text brandColor="headText" style={styles.title}>
        {t('workspace.symbolSnap.noSymbol')}
      </Text>
      <Text style={styles.message}>{t('workspace.symbolSnap.searchSymbol')}</Text>
      <Pressable
        accessibilityLabel="select-symbol"
        accessibilityRole="button"
        onPress={searchSymbol}
        style={styles.button}
        testID="select-symbol-button"
      >
        <Icon color={colors.link} name="Tavrin/tab_search" size={20} testId="search" />
        <Text accessible={false} brandColor="link">
          {t('workspace.symbolSnap.selectSymbol')}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: metrics.gridStep,
    padding: 2 * metrics.gridStep,
  },
  title: { fontSize: 20, lineHeight: 26, textAlign: 'center' },
  message: { fontSize: 16, lineHeight: 22, textAlign: 'center' },
  button: { alignItems: 'center', gap: metrics.gridStep, padding: 2 * metrics.gridStep },
});
