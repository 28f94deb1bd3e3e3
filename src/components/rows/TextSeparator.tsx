import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

export type TextSeparatorProps = {
  label: string;
  testId?: string;
  disabled?: boolean;
  removeBackgroundColor?: boolean;
};

/** The thin strip that heads a section of a list or a settings page. */
export function TextSeparator({
  label,
  testId,
  disabled = false,
  removeBackgroundColor = false,
}: TextSeparatorProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View
      accessible
      accessibilityLabel={label}
      accessibilityRole="header"
      style={[
        styles.strip,
        disabled && styles.disabled,
        removeBackgroundColor && styles.transparent,
      ]}
    >
      <Text style={styles.label} testId={testId}>
        {label}
      </Text>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    strip: {
      width: '100%',
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep / 2,
      borderTopWidth: 1,
      borderTopColor: colors.background,
      backgroundColor: colors.border2,
    },
    disabled: { opacity: 0.3 },
    transparent: { backgroundColor: 'transparent' },
    label: { fontSize: 12, color: colors.bodyText },
  });
