import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

type HeaderLinkButtonProps = {
  label: string;
  onPress: () => void;
  testId: string;
  disabled?: boolean;
};

/** A text button at the side of a header. */
export function HeaderLinkButton({ label, disabled, ...button }: HeaderLinkButtonProps) {
  return (
    <Text
      {...button}
      containerStyle={[styles.button, disabled && styles.disabled]}
      disabled={disabled}
      type="link"
    >
      {label}
    </Text>
  );
}

const styles = StyleSheet.create({
  button: { paddingVertical: metrics.gridStep, paddingHorizontal: 2 * metrics.gridStep },
  disabled: { opacity: 0.3 },
});
