import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Icon, type IconName } from '../pictures/Icon';
import { PressArea } from '../touch/PressArea';
import { getActivateProps } from './getActivateProps';
import { TextSeparator } from './TextSeparator';

export type SettingsRowProps = {
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testId?: string;
  /** A heading above the row. */
  separatorText?: string;
  noIcon?: boolean;
  iconName?: IconName;
  iconColor?: string;
  /** The first child, unless given and if that is a plain text. */
  accessibilityLabel?: string;
  accessibilityRole?: 'togglebutton' | 'button';
  /** Whether a switch is on. */
  selected?: boolean;
  /** What Android's screen reader calls the press. */
  accessibilityActionsLabel?: string;
};

function getHint(isSwitch: boolean, label: string) {
  if (isSwitch) return AppConstants.DOUBLE_TAP_TO_TOGGLE;
  return label === 'sign out'
    ? AppConstants.DOUBLE_TAP_TO_SIGN_OUT
    : AppConstants.DOUBLE_TAP_TO_OPEN;
}

/** A pressable row of settings, which is one stop of the screen reader. */
export function SettingsRow({
  children,
  onPress,
  disabled = false,
  style,
  testId,
  separatorText,
  noIcon = false,
  iconName = 'Tavrin/arrow',
  iconColor,
  accessibilityLabel,
  accessibilityRole = 'togglebutton',
  selected,
  accessibilityActionsLabel = 'toggle',
}: SettingsRowProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const [first] = Children.toArray(children);
  const label = accessibilityLabel ?? (typeof first === 'string' ? first : '');
  const hint = getHint(accessibilityRole === 'togglebutton', label);

  return (
    <>
      {!!separatorText && <TextSeparator disabled={disabled} label={separatorText} />}
      <PressArea
        // The screen readers of phones only read the new state of a new element; in a browser that
        // would lose the focus.
        key={platformName === 'web' ? undefined : String(selected)}
        {...testIdProps(testId, { disabled })}
        {...(!disabled && getActivateProps(onPress, { label: accessibilityActionsLabel, hint }))}
        accessible
        accessibilityLabel={label}
        accessibilityRole={accessibilityRole}
        accessibilityState={{ disabled, checked: selected }}
        disabled={disabled}
        onPress={onPress}
        style={[styles.row, style, disabled && styles.disabled]}
      >
        <View style={styles.content}>{children}</View>
        {!noIcon && <Icon color={iconColor ?? colors.label} name={iconName} size={30} />}
      </PressArea>
    </>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 48,
      marginHorizontal: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.panel,
    },
    content: { flex: 1, flexDirection: 'row', alignItems: 'center' },
    disabled: { opacity: 0.3 },
  });
