import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';
import { SettingsRow, type SettingsRowProps } from './SettingsRow';

export type SettingsSwitchItemProps = Omit<SettingsRowProps, 'onPress' | 'style'> & {
  label: string;
  selected: boolean;
  onToggle: (isOn: boolean) => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A row that turns a setting on and off. */
export function SettingsSwitchItem({
  label,
  selected,
  onToggle,
  children,
  containerStyle,
  textStyle,
  accessibilityLabel = label,
  ...row
}: SettingsSwitchItemProps) {
  const colors = useAppColors();

  return (
    <SettingsRow
      accessibilityLabel={accessibilityLabel}
      iconColor={selected ? colors.link : colors.label}
      iconName={selected ? 'Tavrin/switch_on' : 'Tavrin/switch_off'}
      onPress={() => onToggle(!selected)}
      selected={selected}
      style={[styles.row, containerStyle]}
      {...row}
    >
      <Text style={[styles.label, { color: colors.label }, textStyle]} type="header">
        {label}
      </Text>
      {children}
    </SettingsRow>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: 2 * metrics.gridStep },
  label: { flexShrink: 1 },
});
