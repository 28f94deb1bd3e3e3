import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type ChartSelectionHeaderProps = {
  onReset?: () => void;
  onCancel?: () => void;
  onDone?: () => void;
  /** How many symbols are chosen. */
  count?: number;
};

/** The header of a list while the user chooses symbols for a chart. */
export function ChartSelectionHeader({
  onReset,
  onCancel,
  onDone,
  count = 0,
}: ChartSelectionHeaderProps) {
  const styles = useThemeStyle(styleCreator);
  const link = (name: 'cancel' | 'reset' | 'done', onPress?: () => void) => (
    <Text isBold brandColor="link" onPress={() => onPress?.()} testId={`${name}Chart`}>
      {t(`topicPage.menuOptions.${name}`)}
    </Text>
  );

  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        {link('cancel', onCancel)}
        {link('reset', onReset)}
      </View>
      <View style={styles.middle}>
        <Text isBold numberOfLines={1}>
          {t('topicPage.menuOptions.selectSymbols')}
        </Text>
        <Text brandColor="label" numberOfLines={1}>
          {t('topicPage.menuOptions.symbolsSelected', { count })}
        </Text>
      </View>
      <View style={[styles.side, styles.end]}>{link('done', onDone)}</View>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      height: metrics.tabBarHeight,
      paddingHorizontal: 2 * metrics.gridStep,
      backgroundColor: colors.panel,
    },
    side: { flexDirection: 'row', flexGrow: 1, gap: 2 * metrics.gridStep },
    end: { justifyContent: 'flex-end' },
    middle: { flexShrink: 1, alignItems: 'center' },
  });
