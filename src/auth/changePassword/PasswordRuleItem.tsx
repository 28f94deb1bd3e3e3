import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

type PasswordRuleItemProps = { label: string; isPassed?: boolean };

const ICON_SIZE = 18;

/** One requirement of a new password, ticked off once it is met. */
export function PasswordRuleItem({ label, isPassed = false }: PasswordRuleItemProps) {
  const colors = useAppColors();

  return (
    <View
      accessible
      accessibilityLabel={label}
      accessibilityState={{ checked: isPassed }}
      style={styles.row}
    >
      <Text brandColor={isPassed ? 'headText' : 'fadeText'} style={styles.label}>
        {label}
      </Text>
      {isPassed && <Icon color={colors.long} name="Ionicons/checkmark" size={ICON_SIZE} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    minHeight: 4 * metrics.gridStep,
  },
  label: { flexShrink: 1, lineHeight: 20 },
});
