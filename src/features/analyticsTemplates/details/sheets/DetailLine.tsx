import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import type { Palette } from '@/theme/colors';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

export const LINE_HEIGHT = 32;

type DetailLineProps = {
  label: string;
  value?: string;
  /** Opens a breakdown. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A label and its value. */
export function DetailLine({ label, value = '', onPress, style }: DetailLineProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();

  const texts = (
    <>
      <Text accessible={false} numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text accessible={false} numberOfLines={1} style={styles.value}>
        {value}
      </Text>
    </>
  );
  const line = {
    accessible: true,
    accessibilityLabel: label,
    accessibilityValue: { text: value },
    testID: 'detail-line',
  };

  if (!onPress)
    return (
      <View {...accessibilityProps(line)} style={[styles.line, style]}>
        {texts}
      </View>
    );
  return (
    <PressArea {...line} accessibilityRole="button" onPress={onPress} style={[styles.line, style]}>
      {texts}
      <Icon
        color={colors.fadeText}
        importantForAccessibility="no"
        name="Tavrin/arrow"
        size={16}
        testId="sub-total-button"
      />
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      minHeight: LINE_HEIGHT,
      paddingHorizontal: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
    label: { flex: 1, fontSize: 16, color: colors.label },
    value: { maxWidth: '50%', fontSize: 16, color: colors.bodyText, ...tabularFigures },
  });
