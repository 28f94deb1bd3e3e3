import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { getActivateProps } from '@/components/rows/getActivateProps';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type SupportButtonRowProps = {
  testId: string;
  children: string;
  disabled: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

export function SupportButtonRow({
  testId,
  children,
  disabled,
  onPress,
  style,
}: SupportButtonRowProps) {
  const colors = useAppColors();

  return (
    <PressArea
      {...testIdProps(testId, { disabled, accessibilityLabel: children })}
      {...(!disabled && getActivateProps(onPress))}
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, style, disabled && styles.disabled]}
    >
      <Text brandColor="label" style={styles.label}>
        {children}
      </Text>
      <Icon color={colors.label} name="Tavrin/arrow" size={20} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 2 * metrics.gridStep },
  label: { flex: 1, fontSize: 16 },
  disabled: { opacity: 0.3 },
});
