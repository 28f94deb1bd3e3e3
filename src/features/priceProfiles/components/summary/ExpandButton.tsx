import { type Insets, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type ExpandButtonProps = {
  onPress: () => void;
  size?: number;
  testId?: string;
  hitSlop?: Insets;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Opens the full version of a summary. */
export function ExpandButton({
  onPress,
  size = 24,
  testId = 'expand',
  hitSlop = metrics.hitSlopExtraSmall,
  accessibilityLabel = 'Expand chart',
  containerStyle,
}: ExpandButtonProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <Icon
      accessibilityLabel={accessibilityLabel}
      color={styles.icon.color}
      containerStyle={[styles.button, { width: size, height: size }, containerStyle]}
      hitSlop={hitSlop}
      name="MaterialCommunityIcons/arrow-expand"
      onPress={onPress}
      size={size - 8}
      testId={testId}
    />
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.border2,
      borderRadius: 4,
      // Translucent, since it can lie over a chart.
      backgroundColor: `${colors.panel}cc`,
    },
    icon: { color: colors.label },
  });
