import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { PressArea } from '../touch/PressArea';

export type RadioButtonProps = {
  isSelected: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** False hides it from the screen reader, whose stop is the row around it. */
  isAccessible?: boolean;
  accessibilityLabel?: string;
};

/** The round mark of single choices. */
export function RadioButton({
  isSelected,
  onPress,
  style,
  isAccessible = true,
  accessibilityLabel,
}: RadioButtonProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <PressArea
      accessibilityLabel={accessibilityLabel}
      accessible={false}
      // One Tab stop for each row is enough.
      focusable={false}
      hitSlop={metrics.hitSlopExtraSmall}
      importantForAccessibility={isAccessible ? 'yes' : 'no-hide-descendants'}
      onPress={onPress}
      style={[styles.circle, isSelected && styles.selected, style]}
    />
  );
}

const SIZE = 24;

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    circle: {
      width: SIZE,
      height: SIZE,
      borderWidth: 1,
      borderRadius: SIZE / 2,
      borderColor: palette.label,
    },
    selected: { borderColor: palette.headText, backgroundColor: palette.link },
  });
